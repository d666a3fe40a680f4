namespace Engine;

/// <summary>How much of an object or a component is copied.</summary>
public enum Copied
{
    Whole,
    /// <summary>
    /// Only the objects below it are copied, not the object itself: they become children of the next copied object above, with the same local
    /// values.
    /// </summary>
    Below,
    Nothing,
}

/// <summary>Tells how a copy differs from its original. Without a plan, everything is copied.</summary>
public abstract class CopyPlan
{
    /// <summary>
    /// Says how much of an object or a component is copied. Called for each object below the one that is copied, and for all components.
    /// </summary>
    public abstract Copied Choose(EngineObject part);
}
