namespace Game;

/// <summary>A track whose links run round: its mesh knows the way from each link to the next as a second form.</summary>
public sealed class GeometryTrack : Component
{
    private const float WHOLE = 100, ROUNDS_TO_STAY_POSITIVE = 10000;

    public SkinnedRenderer? renderer;
    /// <summary>Where the speed of this track is taken.</summary>
    public Transform? speedSampleTransform;
    /// <summary>Metres from one link to the next like it.</summary>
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
