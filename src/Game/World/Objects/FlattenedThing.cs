namespace Game;

/// <summary>
/// Something that a vehicle has run over: a fence, a signpost, a heap of sandbags, or even a wall under a tank. High things fall away from the
/// vehicle, low ones are pressed down. They stay where they stood, and nothing bumps into them any more.
/// </summary>
public sealed class FlattenedThing : Component
{
    private const float PRESSED = 0.3f, SPREAD = 1.5f, PRESSING_SPEED = 6;
    private const float SLOWEST_FALL = 1.5f, FALL_ACCELERATION = 5, ABOVE_GROUND = 0.04f, LOOK_UP = 2, LOOK_DOWN = 5;

    private Vector3 place, scale, lastPlace, lastScale;
    private Quaternion rotation, lastRotation;
    private float speed, acceleration, progress;

    /// <summary>Makes the thing fall over or, if it is low, presses it down.</summary>
    /// <param name="velocity">Velocity of the vehicle that ran into the thing.</param>
    /// <param name="height">Height of the thing; 0 if it is too low to fall over.</param>
    internal void GoDown(Vector3 velocity, float height)
    {
        (place, rotation, scale) = (lastPlace, lastRotation, lastScale) = (Transform.Position, Transform.Rotation, Transform.LocalScale);
        var way = WayToFall(velocity);
        foreach (var collider in Object.GetAllInChildren<Collider>())
            collider.Enabled = false;
        if (height == 0)
        {
            (speed, lastScale) = (PRESSING_SPEED, scale * new Vector3(1, PRESSED, SPREAD));
            return;
        }
        // The faster the vehicle, the faster the thing falls.
        (speed, acceleration) = (MathF.Max(velocity.Length() / height, SLOWEST_FALL), FALL_ACCELERATION);
        var (middle, normal) = GroundAt(place + way * height / 2);
        var along = (way - normal * Vector3.Dot(way, normal)).Normalized();
        lastPlace = middle - along * height / 2 + normal * ABOVE_GROUND;
        var tipped = Quaternion.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitY, way), MathF.PI / 2) * rotation;
        lastRotation = Maths.Look(along, normal) * Quaternion.Inverse(Maths.Look(way)) * tipped;
    }

    /// <summary>The direction in which the thing falls. A fence falls across its length, even if it was struck at its end.</summary>
    private Vector3 WayToFall(Vector3 velocity)
    {
        var way = velocity.ToGround().Normalized();
        if (Object.GetInChildren<BoxCollider>() is not { IsAlive: true } box || box.Size.Z < 2 * box.Size.X)
            return way;
        var across = box.Transform.Right.ToGround().Normalized();
        return Vector3.Dot(across, way) < 0 ? -across : across;
    }

    private static (Vector3 Point, Vector3 Normal) GroundAt(Vector3 point) =>
        Physics.Raycast(point + Vector3.UnitY * LOOK_UP, -Vector3.UnitY, out var ground, LOOK_DOWN, Masks.Level) ? (ground.Point, ground.Normal) : (point, Vector3.UnitY);

    protected override void OnFrame()
    {
        speed += acceleration * Clock.FrameTime;
        progress = MathF.Min(progress + speed * Clock.FrameTime, 1);
        Transform.SetPlace(Vector3.Lerp(place, lastPlace, progress), Quaternion.Slerp(rotation, lastRotation, progress));
        Transform.LocalScale = Vector3.Lerp(scale, lastScale, progress);
        if (progress == 1)
            Destroy();
    }
}
