namespace Game;

/// <summary>Where the player chooses weapons and the place to come to life.</summary>
public sealed class LoadoutUi : Component
{
    public static LoadoutUi? instance;
    /// <summary>What he takes with him the next time.</summary>
    public WeaponManager.LoadoutSet loadout = new();

    public static bool IsOpen() => false;
    public static bool HasBeenOpen() => false;
    public static bool HasBeenClosed() => false;
    public static void Show(bool tactics) { }
    public static void DeadShow() { }
    public static void Hide() { }
}
