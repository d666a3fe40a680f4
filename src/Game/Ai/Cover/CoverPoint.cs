namespace Game;

/// <summary>A place where one soldier has cover against fire from the front, the direction of its object's z axis.</summary>
public sealed class CoverPoint : Component
{
    /// <summary>How a soldier shoots from this cover: past its left or right edge, or over it.</summary>
    public enum Type { LeanLeft, LeanRight, Crouch }

    /// <summary>The layers that block a soldier's view: buildings, and objects that hide soldiers without stopping shots.</summary>
    private const int SIGHT_MASK = Masks.Sight;
    private const float COS_MAX_COVER_ANGLE = 0.707f, WALL_REACH = 1.5f;

    public Type type;
    /// <summary>How much of the level can be seen from here, from 0 to 255.</summary>
    public byte coverage;
    [State] public bool taken;
    /// <summary>Whether the thing that stood before this place is gone, so that it is no cover any more.</summary>
    [State] public bool isOpen;
    /// <summary>Other places in cover that are so close that two soldiers would stand inside each other.</summary>
    internal CoverPoint[] beside = [];

    /// <summary>Whether this cover is there and free: nobody is in it or on his way to it, nor to any cover right beside it.</summary>
    public bool IsVacant
    {
        get
        {
            if (taken || isOpen)
                return false;
            foreach (var other in beside)
                if (other.taken)
                    return false;
            return true;
        }
    }

    public bool CoversDirection(Vector3 direction) => Vector3.Dot(direction.ToGround().Normalized(), Transform.Forward) >= COS_MAX_COVER_ANGLE;
    public bool CoversPoint(Vector3 point) => CoversDirection(point - Transform.Position);

    /// <summary>Whether it is this thing that protects a soldier here.</summary>
    internal bool IsBehind(SceneObject thing) =>
        Physics.Raycast(Transform.Position + Vector3.UnitY * CoverPlacer.COVER_POINT_LOW_HEIGHT, Transform.Forward, out var wall, WALL_REACH, Masks.Level) && wall.Collider.Transform.IsBelow(thing.Transform);

    /// <summary>Whether a soldier can see the point when he leans out of this cover or looks over it.</summary>
    public bool CanSee(Vector3 point) => !Physics.Linecast(CoverPlacer.CoverPointRayOrigin(this), point, SIGHT_MASK);
}
