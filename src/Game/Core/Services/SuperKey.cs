namespace Game;

/// <summary>Cheats for testing, which the <see cref="ServicesDesk"/> switches on and off. Without that screen there are none.</summary>
public sealed class SuperKey : Component
{
    private const float FAST = 5;

    public static SuperKey? ins;

    public bool isTakeDamage, isInfiniteAmmo, isFastMovement;
    private int testIndex;

    public bool isFastTimeScale
    {
        get;
        set
        {
            field = value;
            Clock.Scale = value ? FAST : 1;
        }
    }

    /// <summary>Whether the player takes no damage, despite the name.</summary>
    public static bool IsTakeDamage() => ins && ins.isTakeDamage;
    public static bool IsFastMovement() => ins && ins.isFastMovement;

    private static Actor? Player => ActorManager.instance && ActorManager.instance.player is { IsAlive: true, dead: false } player ? player : null;

    protected override void OnCreated() => ins = this;

    protected override void OnFrame()
    {
        if (isInfiniteAmmo && Player is { activeWeapon: { IsAlive: true, configuration.ammo: > 0 } weapon })
            weapon.ammo = weapon.configuration.ammo;
    }

    protected override void OnDestroyed()
    {
        if (isFastTimeScale)
            isFastTimeScale = false;
    }

    /// <summary>Gives the player the next weapon of the game, or the one before.</summary>
    public void TestGiveEntryToPlayer(bool add)
    {
        var entries = WeaponManager.instance.weapons;
        testIndex = (testIndex + (add ? 1 : entries.Length - 1)) % entries.Length;
        var player = Player;
        if (player)
            player.EquipWithWholeMagazines(entries[testIndex]);
    }
}
