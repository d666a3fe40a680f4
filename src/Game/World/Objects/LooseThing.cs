namespace Game;

/// <summary>
/// A thing such as a crate, a barrel or a tree, which stands fast until a much heavier vehicle runs into it. Then it is pushed away like
/// any loose object, or lies flat on the ground.
/// </summary>
public sealed class LooseThing : Component
{
    private const float HEAVIER = 5, TOPPLING = 1.6f, HIGH = 2;
    private const float MASONRY = 3000;
    private const float ROLLING_DRAG = 2;        // otherwise a trunk would roll on for minutes

    /// <summary>Mass in kilograms.</summary>
    public float mass = 60;
    /// <summary>Whether the thing goes down where it stands, instead of being pushed along.</summary>
    public bool isFlattened;

    public bool GivesWayTo(Rigidbody body) => body.Mass >= mass * HEAVIER;

    /// <summary>Tears the thing from its place because a vehicle has run into it.</summary>
    /// <param name="velocity">Velocity of the vehicle that ran into the thing.</param>
    public void TearLoose(Vector3 velocity)
    {
        var height = Object.GetAllInChildren<Collider>().Max(collider => collider.Bounds.Size.Y);
        var isHigh = height > HIGH;
        MatchEvents.Raise(new SceneryGivesWay(Object));
        Destroy();
        if (isFlattened)
        {
            if (mass >= MASONRY)
                Impacts.Hear("sounds/blasts/collapse", Transform.Position);
            Object.Add<FlattenedThing>().GoDown(velocity, isHigh ? height : 0);
            return;
        }
        var body = Object.Add(new Rigidbody { Mass = mass, AngularDrag = ROLLING_DRAG, Interpolates = true });
        body.AddForce(velocity, ForceMode.VelocityChange);
        // Roots hold a high thing at its foot, so it falls over, away from the vehicle.
        if (isHigh)
            body.AddTorque(Vector3.Cross(Vector3.UnitY, velocity.ToGround().Normalized()) * TOPPLING, ForceMode.VelocityChange);
    }
}
