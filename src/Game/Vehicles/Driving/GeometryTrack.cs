namespace Game;

/// <summary>A tank's track whose links move. Its mesh has a blend shape in which each link has moved on to the next one's place.</summary>
[ForAuthors("Vehicles")]
public sealed class GeometryTrack : Component
{
    private const float WHOLE = 100, ROUNDS_TO_STAY_POSITIVE = 10000;

    public SkinnedRenderer? renderer;
    /// <summary>The place whose speed moves the track; without one it is this object.</summary>
    public Transform? speedSampleTransform;
    /// <summary>The distance in metres after which the links look the same again.</summary>
    public float linkDistance = 0.3f;
    [State] public float speed, phase;
    private Rigidbody? vehicleRigidbody;

    protected override void OnCreated()
    {
        if (!speedSampleTransform)
            speedSampleTransform = Transform;
        vehicleRigidbody = GetInParents<Rigidbody>(includeInactive: true);
    }

    protected override void OnPhysicsStep()
    {
        if (vehicleRigidbody)
            speed = Vector3.Dot(vehicleRigidbody.GetPointVelocity(speedSampleTransform!.Position), speedSampleTransform.Forward);
    }

    protected override void OnFrame()
    {
        if (speed == 0 || !renderer)
            return;
        phase = (phase + ROUNDS_TO_STAY_POSITIVE + speed * Clock.FrameTime / linkDistance) % 1;
        renderer.SetBlendShapeWeight(0, phase * WHOLE);
    }
}
