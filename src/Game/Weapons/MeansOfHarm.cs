namespace Game;

/// <summary>
/// Knows what the harm of this moment is done with, for whoever tells the victim. A grenade flies and a vehicle burns for a while; he who threw
/// or fired may hold something else by then.
/// </summary>
public static class MeansOfHarm
{
    private static string? name;
    private static Weapon? weapon;
    private static bool isKnown;

    /// <summary>Until the result is disposed of, all harm is done with this weapon; with none, no weapon is named.</summary>
    public static Use Of(Weapon? weapon) => new(weapon, "");

    /// <summary>The same for what is no weapon, or has been one long ago.</summary>
    public static Use Of(string name) => new(null, name);

    /// <summary>What he does it with: what he holds, unless something else is known.</summary>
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

    /// <summary>Ends with what was known before.</summary>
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
