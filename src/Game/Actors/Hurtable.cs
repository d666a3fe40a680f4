namespace Game;

/// <summary>Base of everything that can be wounded.</summary>
public abstract class Hurtable : Component
{
    /// <summary>0 or 1; −1 for no side.</summary>
    public int team;
    /// <summary>Cleared for a moment after a burn, so that one flame does not kill at once.</summary>
    public bool canHurtByMagma = true;

    /// <param name="source">Who caused the hit; none for falls, zones and scripts.</param>
    /// <param name="isSplashDamage">An explosion or a vehicle, no direct hit.</param>
    /// <param name="isPiercing">Goes through enclosed seats.</param>
    /// <param name="isScripted">Goes through hero armour.</param>
    /// <param name="beKilledByBomb">A kill counts as one by bomb in the player's streak.</param>
    /// <returns>Whether the hit was taken.</returns>
    public virtual bool Damage(Actor? source, float healthDamage, float balanceDamage, bool isSplashDamage, bool isPiercing,
        bool isScripted, Vector3 point, Vector3 direction, Vector3 impactForce, bool beKilledByBomb) => false;

    public bool Damage(Actor? source, float healthDamage, float balanceDamage, bool isSplashDamage, bool isPiercing,
        Vector3 point, Vector3 direction, Vector3 impactForce) =>
        Damage(source, healthDamage, balanceDamage, isSplashDamage, isPiercing, false, point, direction, impactForce, false);
}
