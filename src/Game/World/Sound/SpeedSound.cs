namespace Game;

/// <summary>Makes a sound grow with the speed of a body: wind, rushing water.</summary>
public sealed class SpeedSound : FadingSound
{
    /// <summary>Metres a second at which the sound begins, and at which it is as loud as it gets.</summary>
    public float minSpeed = 5, maxSpeed = 10;
    private Rigidbody? rigidbody;

    protected override void OnCreated()
    {
        base.OnCreated();
        rigidbody = GetInParents<Rigidbody>();
    }

    protected override float Share() => rigidbody ? Math.Clamp((rigidbody.Velocity.Length() - minSpeed) / (maxSpeed - minSpeed), 0, 1) : 0;
}
