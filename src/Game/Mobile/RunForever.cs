namespace Game;

/// <summary>Holds what several parts of the game share for as long as it runs: the chosen weapons, the turns of voice cues, cool-downs.</summary>
public sealed partial class RunForever : Component
{
    public static RunForever ins = null!;

    /// <summary>What the player takes into his next life.</summary>
    public WeaponManager.LoadoutSet ChoseWeapons = new();

    protected override void OnCreated() => ins = this;

    [ResetsStatics]
    private static void Reset() => ins = null!;
}
