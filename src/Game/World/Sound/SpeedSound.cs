namespace Game;

/// <summary>Makes a sound louder the faster a body moves, such as wind or rushing water.</summary>
[ForAuthors("Sounds")]
public sealed class SpeedSound : FadingSound
{
    /// <summary>The speeds, in metres per second, at which the sound begins and at which it is loudest.</summary>
    public float minSpeed = 5, maxSpeed = 10;
    private Rigidbody? rigidbody;

    protected override void OnCreated()
    {
        base.OnCreated();
        rigidbody = GetInParents<Rigidbody>();
    }

    protected override float Share() => rigidbody ? Math.Clamp((rigidbody.Velocity.Length() - minSpeed) / (maxSpeed - minSpeed), 0, 1) : 0;
}
