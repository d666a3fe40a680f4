namespace Game;

/// <summary>
/// Knows what harm is being done with at this moment, so that the victim can be told. A grenade flies and a vehicle burns for a while:
/// whoever threw or fired may hold something else by then.
/// </summary>
public static class MeansOfHarm
{
    private static string? name;
    private static Weapon? weapon;
    private static bool isKnown;

    /// <summary>Until the result is disposed of, all harm is done with this weapon; null names none.</summary>
    public static Use Of(Weapon? weapon) => new(weapon, "");

    /// <summary>Until the result is disposed of, all harm is done with the thing of this name: no weapon, or one that no longer exists.</summary>
    public static Use Of(string name) => new(null, name);

    /// <summary>Names what an attacker does harm with: the weapon that he holds, unless something else is known.</summary>
    public static string NameFor(Actor attacker) => !isKnown ? NameOf(attacker.activeWeapon) : ReferenceEquals(weapon, null) ? name! : NameOf(weapon);

    /// <summary>Guns that belong to a vehicle go by its name.</summary>
    private static string NameOf(Weapon? weapon)
    {
        if (weapon is MountedWeapon { seat: { IsAlive: true, vehicle: { IsAlive: true } vehicle } })
            return vehicle.name;
        return ReferenceEquals(weapon, null) ? "" : weapon.Name;
    }

    [ResetsStatics]
    private static void Reset() => (weapon, name, isKnown) = (null, null, false);

    /// <summary>Lasts until it is disposed of. Then what was known before counts again.</summary>
    public readonly ref struct Use
    {
        private readonly Weapon? outerWeapon;
        private readonly string? outerName;
        private readonly bool wasKnown;

        internal Use(Weapon? weapon, string name)
        {
            (outerWeapon, outerName, wasKnown) = (MeansOfHarm.weapon, MeansOfHarm.name, isKnown);
            (MeansOfHarm.weapon, MeansOfHarm.name, isKnown) = (weapon, name, true);
        }

        public void Dispose() => (weapon, name, isKnown) = (outerWeapon, outerName, wasKnown);
    }
}
