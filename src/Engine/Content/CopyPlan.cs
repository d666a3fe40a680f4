namespace Engine;

/// <summary>What a copy has of an object or a component.</summary>
public enum Copied
{
    Whole,
    /// <summary>Only what is below an object: it hangs on the next one above, and keeps its local values.</summary>
    Below,
    Nothing,
}

/// <summary>Says how a copy shall differ from its original. Without one everything is copied.</summary>
public abstract class CopyPlan
{
    /// <summary>Asked for each object below the first, and for all components.</summary>
    public abstract Copied Choose(EngineObject part);
}
