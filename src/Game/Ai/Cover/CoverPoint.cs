namespace Game;

/// <summary>A place where one soldier is covered against what comes from ahead.</summary>
public sealed class CoverPoint : Component
{
    /// <summary>How he shoots from there: past an edge, or over it.</summary>
    public enum Type { LeanLeft, LeanRight, Crouch }

    /// <summary>Buildings, and what only hides.</summary>
    private const int SIGHT_MASK = Masks.Sight;
    private const float COS_MAX_COVER_ANGLE = 0.707f;

    public Type type;
    /// <summary>How much of the level it overlooks, 0 to 255.</summary>
    public byte coverage;
    [State] public bool taken;
    /// <summary>Others so near that two men would stand in each other.</summary>
    internal CoverPoint[] beside = [];

    /// <summary>Nobody holds it or heads for it, nor for one beside it.</summary>
    public bool IsVacant
    {
        get
        {
            if (taken)
                return false;
            foreach (var other in beside)
                if (other.taken)
                    return false;
            return true;
        }
    }

    public bool CoversDirection(Vector3 direction) => Vector3.Dot(direction.ToGround().Normalized(), Transform.Forward) >= COS_MAX_COVER_ANGLE;
    public bool CoversPoint(Vector3 point) => CoversDirection(point - Transform.Position);

    /// <summary>Whether he who leans or rises there has a free view of the point.</summary>
    public bool CanSee(Vector3 point) => !Physics.Linecast(CoverPlacer.CoverPointRayOrigin(this), point, SIGHT_MASK);
}
