namespace Game;

/// <summary>A place where one soldier has cover against fire from ahead, where its object's z axis points.</summary>
public sealed class CoverPoint : Component
{
    /// <summary>How a soldier shoots from this cover: past its left or right edge, or over it.</summary>
    public enum Type { LeanLeft, LeanRight, Crouch }

    /// <summary>What blocks the view: buildings, and things that hide soldiers without stopping shots.</summary>
    private const int SIGHT_MASK = Masks.Sight;
    private const float COS_MAX_COVER_ANGLE = 0.707f;

    public Type type;
    /// <summary>How much of the level can be seen from here, 0 to 255.</summary>
    public byte coverage;
    [State] public bool taken;
    /// <summary>Other cover so close that two soldiers would stand inside each other.</summary>
    internal CoverPoint[] beside = [];

    /// <summary>Whether nobody holds this cover or heads for it, nor for any cover right beside it.</summary>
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

    /// <summary>Whether a soldier who leans out or rises here has a free view of the point.</summary>
    public bool CanSee(Vector3 point) => !Physics.Linecast(CoverPlacer.CoverPointRayOrigin(this), point, SIGHT_MASK);
}
