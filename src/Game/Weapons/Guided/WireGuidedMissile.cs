namespace Game;

/// <summary>A rocket that follows the line of its launcher's muzzle for as long as the wire reaches.</summary>
[ForAuthors("Weapons and shots")]
public class WireGuidedMissile : Rocket
{
    /// <summary>How quickly the missile comes back to the line of the muzzle, and how much of its speed it may use for that.</summary>
    public float correctionGain = 0.002f, maxCorrection = 0.05f;
    /// <summary>Length of the wire, in metres.</summary>
    public float controlLossDistance = 400;

    [State] public Vector3 travelDirection;
    private Transform? muzzle;

    public override void StartTravelling()
    {
        base.StartTravelling();
        muzzle = sourceWeapon ? sourceWeapon.CurrentMuzzle() : null;
        travelDirection = Transform.Forward;
    }

    protected override void UpdatePosition()
    {
        if (travelDistance > controlLossDistance)
        {
            base.UpdatePosition();
            return;
        }
        if (!ReachMuzzle())
            return;

        var step = configuration.speed * Clock.FrameTime;
        travelDistance += step;
        if (muzzle && sourceWeapon && sourceWeapon.IsActiveAndEnabled)
        {
            var aside = Transform.Position - muzzle.Position;
            var correction = -correctionGain * (aside - muzzle.Forward * Vector3.Dot(aside, muzzle.Forward));
            if (correction.Length() is var length && length > maxCorrection * step)
                correction *= maxCorrection * step / length;
            travelDirection = muzzle.Forward + correction;
        }
        velocity = travelDirection * configuration.speed;
        Travel(velocity * Clock.FrameTime);
    }
}
