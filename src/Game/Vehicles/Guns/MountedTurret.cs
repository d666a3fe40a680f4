namespace Game;

/// <summary>A gun on a simple mount, such as a machine gun on a boat. The gunner turns it by hand, and it swings with whatever it stands on.</summary>
[ForAuthors("Vehicles and their guns")]
public sealed class MountedTurret : TurretWeapon
{
    /// <summary>How many degrees the gun can turn in one frame.</summary>
    private const float MAX_TURN_DELTA = 10;

    public override Vector3 GetClampedTurretRandomLookDirection() => BearingFrame.Forward + Dice.Game.InsideSphere * 0.7f;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!user)
            return;
        var input = GetInput();
        if (input.Length() is > MAX_TURN_DELTA and var length)
            input *= MAX_TURN_DELTA / length;
        Bearing = clampX.Limit(Bearing + input.X);
        Pitch = clampY.Limit(Pitch - input.Y);
    }

    private Vector2 GetInput() => IsUnattended ? Vector2.Zero : UserIsAI() ? MindInput(CurrentMuzzle()) : HandInput();

    /// <summary>Whether the gun can turn far enough to point at this position.</summary>
    public override bool CanAimAt(Vector3 position)
    {
        if (!clampX.enabled)
            return true;
        var center = parentTransform.ToWorldDirection(defaultLocalCenterAim);
        var way = position - bearingTransform.Position;
        return IsBetween(clampX, AngleAround(bearingTransform.Up, way, center))
            && (!clampY.enabled || IsBetween(clampY, AngleAround(pitchTransform.Right, way, center)));

        static bool IsBetween(Clamp clamp, float angle) => clamp.min < angle && angle < clamp.max;
    }

    private static float AngleAround(Vector3 axis, Vector3 a, Vector3 b) =>
        MathF.Abs(SMath.SignedAngleBetween(a - axis * Vector3.Dot(a, axis), b - axis * Vector3.Dot(b, axis), axis));
}
