namespace Game;

/// <summary>
/// Remembers which weapon causes the damage that is being dealt at this moment, so that the victim can see its name. The attacker may hold
/// something else by then: a grenade flies and a vehicle burns for a while.
/// </summary>
public static class MeansOfHarm
{
    private static string? name;
    private static Weapon? weapon;
    private static bool isKnown;

    /// <summary>Names this weapon as the cause of all damage until the result is disposed of; null stands for no weapon.</summary>
    public static Use Of(Weapon? weapon) => new(weapon, "");

    /// <summary>
    /// Gives all damage a cause of this name until the result is disposed of: something that is no weapon, or a weapon that no longer
    /// exists.
    /// </summary>
    public static Use Of(string name) => new(null, name);

    /// <summary>The name of what causes an attacker's damage: the cause that was named for it, otherwise the weapon in his hands.</summary>
    public static string NameFor(Actor attacker) => !isKnown ? NameOf(attacker.activeWeapon) : ReferenceEquals(weapon, null) ? name! : NameOf(weapon);

    /// <summary>The name of a weapon, as its victim reads it. Guns that belong to a vehicle go by the vehicle's name.</summary>
    private static string NameOf(Weapon? weapon)
    {
        if (weapon is MountedWeapon { seat: { IsAlive: true, vehicle: { IsAlive: true } vehicle } })
            return vehicle.name;
        return ReferenceEquals(weapon, null) ? "" : weapon.Name;
    }

    [ResetsStatics]
    private static void Reset() => (weapon, name, isKnown) = (null, null, false);

    /// <summary>
    /// The time for which a cause of damage is named. It ends when this is disposed of; then the cause that was known before counts again.
    /// </summary>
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
