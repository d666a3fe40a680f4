namespace Game;

/// <summary>Somebody is about to spawn with these weapons. Listeners may still change them.</summary>
public readonly record struct LoadoutChosen(Actor Actor, WeaponManager.LoadoutSet Loadout);
