using Maneuver = Game.AiActorController.FastMoverDefensiveManeuver;

namespace Game;

/// <summary>How a plane shakes off another one: with one of five manoeuvres, each for some seconds and in an unpredictable direction.</summary>
internal sealed class Evasion(Plane plane)
{
    private const float PLANE_BEING_CHASED_DOT = 0.2f, BEHIND_DOT = -0.3f, LOWEST_HEIGHT = 15, FORESIGHT = 3, PATTERN_CHANGES = 0.7f;

    private Maneuver planeDefensiveManeuver;
    private float maneuverSeed;
    private TimedAction planeDefensiveManeuverAction = new(8), planeForceManeuverAction = new(30);

    public bool Runs => !planeDefensiveManeuverAction.TrueDone();
    /// <summary>Whether the pilot has failed to attack his enemy for too long, and should try a manoeuvre.</summary>
    public bool IsOverdue => planeForceManeuverAction.TrueDone();
    private float Side => maneuverSeed - MathF.Floor(maneuverSeed) >= 0.5f ? 1 : -1;

    public void Postpone() => planeForceManeuverAction.Start();

    /// <summary>Whether another plane follows this one, and this one's pilot does nothing about that yet.</summary>
    public bool IsBehind(Actor chaser)
    {
        var forward = plane.Transform.Forward;
        return !Runs && Vector3.Dot(plane.Velocity().Normalized(), chaser.Velocity().Normalized()) > PLANE_BEING_CHASED_DOT
            && Vector3.Dot((chaser.Position() - plane.Transform.Position).Normalized(), forward) < BEHIND_DOT;
    }

    public void RandomizePlaneDefensiveManeuver()
    {
        planeDefensiveManeuver = (Maneuver)Dice.Game.Range(0, (int)Maneuver.Immelmann + 1);
        maneuverSeed = Dice.Game.Range(0f, 10000f);
        planeDefensiveManeuverAction.Start();
        planeForceManeuverAction.Start();
    }

    public Vector4 GetPlaneInputManeuver(float currentHeight)
    {
        var isLow = currentHeight + FORESIGHT * plane.Velocity().Y < LOWEST_HEIGHT;
        if (isLow)
            planeDefensiveManeuver = Maneuver.SpiralUp;
        var isOnItsBack = plane.Transform.Up.Y < 0;
        if (plane.Velocity().Y < 0 && (isLow || isOnItsBack))
            return LevelOut(isOnItsBack);
        switch (planeDefensiveManeuver)
        {
            case Maneuver.Break:
                var angles = plane.Transform.Angles;
                var input = GetPlaneInputFromManeuver(0, 90 * Side, 30);
                return MathF.Abs(Maths.WrapAngle(angles.X)) < 10 && MathF.Cos(angles.Z * Maths.DegreesToRadians) > 0.5f ? input with { W = 1 } : input;
            case Maneuver.GunsDefense:
                return new Vector4(Pattern(1), 1, Pattern(2), Pattern(3));
            case Maneuver.SpiralUp:
                return GetPlaneInputFromManeuver(-40, 60 * Side, 1);
            case Maneuver.SpiralDown:
                return GetPlaneInputFromManeuver(30, 90 * Side, 1);
            default:
                var loop = GetPlaneInputFromManeuver(-90, maneuverSeed, 1);
                return planeDefensiveManeuverAction.Ratio() < 0.6f ? loop : loop with { W = Side };
        }
    }

    /// <summary>Levels the plane out, wings first: if it pulled up on its back it would fly into the ground.</summary>
    private Vector4 LevelOut(bool isOnItsBack)
    {
        var input = GetPlaneInputFromManeuver(-40, 0, 1);
        return isOnItsBack ? input with { W = 0 } : input;
    }

    private float Pattern(int axis) => Noise.At(maneuverSeed + axis * 17.3f, Clock.Time * PATTERN_CHANGES) >= 0.5f ? 1 : -1;

    private Vector4 GetPlaneInputFromManeuver(float targetPitch, float targetRoll, float multiplier)
    {
        var angles = plane.Transform.Angles;
        return new Vector4(0, 1, multiplier * -3 * Maths.WrapAngle(targetRoll - angles.Z), multiplier * -10 * Maths.WrapAngle(angles.X - targetPitch));
    }
}
