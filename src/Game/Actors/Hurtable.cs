namespace Game;

/// <summary>The base of everything that can be wounded.</summary>
public abstract class Hurtable : Component
{
    /// <summary>The side, 0 or 1; −1 for none.</summary>
    public int team;
    /// <summary>Whether magma can cause damage now. Cleared for a moment after each burn, so that one flame does not kill at once.</summary>
    public bool canHurtByMagma = true;

    /// <summary>Called for each hit: takes off health and balance, each kind of victim in its own way.</summary>
    /// <param name="source">Who caused the hit; null for falls, zones and scripts.</param>
    /// <returns>Whether the hit was taken.</returns>
    public virtual bool Damage(Actor? source, WDamageInfo hit) => false;
}
