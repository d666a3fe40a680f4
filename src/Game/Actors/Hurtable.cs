namespace Game;

/// <summary>Base of everything that can be wounded.</summary>
public abstract class Hurtable : Component
{
    /// <summary>0 or 1; −1 for no side.</summary>
    public int team;
    /// <summary>Cleared for a moment after a burn, so that one flame does not kill at once.</summary>
    public bool canHurtByMagma = true;

    /// <param name="source">Who caused the hit; none for falls, zones and scripts.</param>
    /// <returns>Whether the hit was taken.</returns>
    public virtual bool Damage(Actor? source, WDamageInfo hit) => false;
}
