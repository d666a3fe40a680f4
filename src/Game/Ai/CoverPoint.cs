namespace Game;

/// <summary>A place where one soldier is covered against what comes from ahead.</summary>
public sealed class CoverPoint : Component
{
    public enum Type { LeanLeft, LeanRight, Crouch }

    public Type type;
    /// <summary>How much of the level it overlooks, 0 to 255.</summary>
    public byte coverage;
    public bool taken;

    public bool CoversPoint(Vector3 point) => false;
}
