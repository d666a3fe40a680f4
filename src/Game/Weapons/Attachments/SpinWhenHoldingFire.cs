namespace Game;

/// <summary>Turns a part of a weapon while the trigger is held; it takes a moment to reach its speed and to come to rest.</summary>
[ForAuthors("Weapons")]
public sealed class SpinWhenHoldingFire : Component
{
    public Weapon weapon = null!;
    /// <summary>Speed of the rotation about each axis, in degrees a second.</summary>
    public Vector3 rotation = new(0, 0, 1000);
    /// <summary>Share of the full speed that is gained or lost in a second.</summary>
    public float spinUpRate = 1;
    [State] public float spinSpeed;

    protected override void OnFrame()
    {
        var holds = weapon && weapon.holdingFire && weapon.unholstered;
        spinSpeed = Maths.MoveTowards(spinSpeed, holds ? 1 : 0, spinUpRate * Clock.FrameTime);
        if (spinSpeed > 0)
            Transform.LocalAngles += rotation * (spinSpeed * Clock.FrameTime);
    }
}
