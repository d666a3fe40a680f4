namespace Game;

/// <summary>Lets a Director script hand out weapons, and pull the triggers of soldiers who do nothing by themselves.</summary>
internal static class DirectedWeapons
{
    /// <summary>"arm Tom shotgun", "arm player variants/rifle-short": gives a soldier a weapon, named by the file of its template.</summary>
    [Directed("arm")]
    private static void Arm(string soldier, string weapon)
    {
        var known = WeaponManager.instance;
        var entry = known.weapons.Append(known.secretWeapon).Append(known.secretHalloweenWeapon).FirstOrDefault(entry => entry?.template == "prefabs/weapons/" + weapon) ?? throw new ArgumentException($"there is no weapon {weapon}");
        if (!entry.prefab)
            throw new ArgumentException($"the weapon {weapon} is broken");
        while (!Find(soldier).EquipNewWeaponEntry(entry, 0, autoEquip: true)) { }       // repeated, because bots often leave their lesser weapons at home
    }

    /// <summary>"trigger Tom 0.5": a soldier holds the trigger for half a second, wherever he looks.</summary>
    [Directed("trigger")]
    private static IEnumerator<float> Pull(string soldier, float seconds)
    {
        var actor = Find(soldier);
        for (var end = Clock.Time + seconds; Clock.Time < end && actor.activeWeapon;)
        {
            actor.activeWeapon.Fire(actor.controller.FacingDirection(), false);
            yield return 0;
        }
        if (actor.activeWeapon)
            actor.activeWeapon.StopFire();
    }

    /// <summary>The hits that each target on the shooting range has taken.</summary>
    [Reported("target")]
    private static Dictionary<string, object> Targets =>
        Scenes.FindAll<PracticeTarget>().ToDictionary(target => target.Name, target => (object)new { target.hits, damage = target.damageTaken });

    internal static Actor Find(string name) =>
        name == "player" && ActorManager.instance.player is { IsAlive: true } player ? player : DirectedSoldiers.Find(name);
}
