namespace Forge.Soldiers;

/// <summary>
/// Walking and running in any direction. While a foot is on the ground it moves back exactly as fast as the body moves ahead, so nobody
/// slides; it lands on the heel, rolls over the sole and leaves with the toes.
/// </summary>
/// <param name="Velocity">To the right and ahead, in metres a second.</param>
/// <param name="Period">Seconds for two steps.</param>
/// <param name="Contact">Part of the period that each foot spends on the ground; below a half there is a moment of flight.</param>
/// <param name="Lift">How high the ankle is lifted while the foot moves ahead, in metres.</param>
/// <param name="Drop">How much lower the hips are than in an upright body, in metres.</param>
/// <param name="Bounce">How far the hips rise and fall, in metres.</param>
public sealed record Gait(Vector2 Velocity, float Period, float Contact, float Lift, float Drop, float Bounce)
{
    public float Lean = 4, Width = 0.075f, Swing = 7, Roll = 1;
    /// <summary>How far ahead of the hips the middle of a step on the ground lies; runners push off far behind.</summary>
    public float Ahead;

    private float Speed => Velocity.Length();

    /// <summary>Whether the soldier walks back. Steps are then those of walking ahead, played backwards: the toes land first.</summary>
    private bool IsBackward => Velocity.Y < -0.1f * Speed;

    /// <summary>Angle of the hips. They turn half-way to where the body goes, so that legs rarely have to step aside.</summary>
    private float Heading
    {
        get
        {
            var angle = MathF.Atan2(Velocity.X, Velocity.Y) * Maths.RadiansToDegrees;
            return 0.5f * (IsBackward ? Maths.WrapAngle(angle + 180) : angle);
        }
    }

    /// <summary>Direction of the steps as the hips see it.</summary>
    private Vector3 Way => Vector3.Transform(new Vector3(Velocity.X, 0, Velocity.Y).Normalized(), Maths.FromAngles(0, -Heading, 0));

    /// <summary>Legs and hips of a stride; the upper body is taken from <paramref name="upper"/>, whose hips and feet are ignored.</summary>
    public Posture At(float phase, Posture upper)
    {
        var ahead = Vector3.Dot(Way, Vector3.UnitZ);
        var turn = Maths.FromAngles(0, Heading, 0);
        var left = Foot(phase, -1);
        var right = Foot(phase + 0.5f, 1);
        // The left foot lands at phase 0, and the left hip is ahead then.
        var swing = MathF.Cos(phase * MathF.Tau) * Swing * ahead;
        var beat = MathF.Cos((phase - Contact / 2) * 2 * MathF.Tau);
        // Hips are highest over the standing leg in a walk, and lowest there in a run.
        var height = Skeleton.HipHeight - Drop + Bounce * (Contact > 0.5f ? beat : -beat);
        var shift = MathF.Cos((phase - Contact / 2) * MathF.Tau) * -0.018f * (Contact > 0.5f ? 1.3f : 0.7f);
        var hips = new Vector3(shift, height, -0.01f);
        hips.Y = Math.Min(hips.Y, Math.Min(Reach(hips, left.Ankle, -1), Reach(hips, right.Ankle, 1)));
        // The chest turns against the hips, so that the weapon keeps its direction.
        var front = upper.HipsTurn.Y + upper.Chest.Y;
        upper.Hips = Vector3.Transform(hips, turn);
        upper.HipsTurn = new Vector3(Lean * 0.5f * ahead, Heading + swing, shift * 120 - Lean * 0.6f * Way.X);
        upper.Chest = new Vector3(upper.Chest.X + Lean * 0.5f * ahead + beat * 0.8f, front - Heading - swing * 1.25f, upper.Chest.Z - shift * 130);
        (upper.LeftFoot, upper.LeftFootTurn) = (Vector3.Transform(left.Ankle, turn), left.Turn + new Vector3(0, Heading, 0));
        (upper.RightFoot, upper.RightFootTurn) = (Vector3.Transform(right.Ankle, turn), right.Turn + new Vector3(0, Heading, 0));
        upper.LeftKnee = Vector3.Transform(new Vector3(-0.12f, 0.05f, 1), turn);
        upper.RightKnee = Vector3.Transform(new Vector3(0.12f, 0.05f, 1), turn);
        return upper;
    }

    /// <summary>How high the hips may be, so that the leg still reaches its foot.</summary>
    private static float Reach(Vector3 hips, Vector3 ankle, int side)
    {
        const float leg = (Skeleton.UpperLeg + Skeleton.LowerLeg) * 0.992f;
        var flat = new Vector2(hips.X + side * 0.095f - ankle.X, hips.Z - ankle.Z).LengthSquared();
        return ankle.Y + 0.02f + MathF.Sqrt(MathF.Max(leg * leg - flat, 0.1f));
    }

    private (Vector3 Ankle, Vector3 Turn) Foot(float phase, int side)
    {
        phase = (phase % 1 + 1) % 1;
        var stride = Speed * Period * Contact;
        var track = new Vector3(side * Width, 0, 0) + Way * Ahead;
        var sense = IsBackward ? -1f : 1f;
        // Sideways the feet must pass each other without crossing.
        track.X += side * Width * 1.1f * MathF.Abs(Way.X);
        if (IsBackward)
            phase = (Contact - phase + 1) % 1;
        var step = Way * (stride * sense);
        var ahead = MathF.Abs(Way.Z) * Roll;
        if (phase < Contact)
        {
            var s = phase / Contact;
            return Rolled(track + step * (0.5f - s), Pitch(s) * ahead);
        }

        var u = (phase - Contact) / (1 - Contact);
        var (start, startTurn) = Rolled(track - step * 0.5f, Pitch(1) * ahead);
        var (end, endTurn) = Rolled(track + step * 0.5f, Pitch(0) * ahead);
        // The foot leaves and lands with the speed of the ground.
        var drift = -step / Contact * (1 - Contact);
        var (u2, u3) = (u * u, u * u * u);
        var ankle = (2 * u3 - 3 * u2 + 1) * start + (u3 - 2 * u2 + u) * drift * 0.8f + (3 * u2 - 2 * u3) * end + (u3 - u2) * drift * 0.8f;
        ankle.Y += Lift * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(u, 0.82f)), 1.35f);
        var soft = u * u * (3 - 2 * u);
        var pitch = float.Lerp(startTurn.X, endTurn.X, soft) + MathF.Sin(MathF.PI * MathF.Pow(u, 0.75f)) * Math.Min(Lift * 130, 45) * ahead * (1 - 0.5f * u);
        return (ankle, new Vector3(pitch, side * 7, 0));

        (Vector3, Vector3) Rolled(Vector3 sole, float angle)
        {
            // The part of the sole that touches the ground stays where it is; the ankle turns about it.
            var pivot = angle > 0 ? Skeleton.Ball : Skeleton.Heel;
            var arm = Vector3.Transform(new Vector3(0, Skeleton.Ankle, -pivot), Maths.FromAngles(angle, 0, 0));
            return (sole + new Vector3(0, 0, pivot) + arm, new Vector3(angle, side * 7, 0));
        }
    }

    /// <summary>Pitch of the foot on the ground: toes up at first, then flat, then the heel rises.</summary>
    private float Pitch(float s)
    {
        var strike = Contact > 0.5f ? 18 : 7;
        var off = Contact > 0.5f ? 38 : 44;
        var rise = Math.Clamp((s - 0.5f) / 0.5f, 0, 1);
        return s < 0.18f ? -strike * (1 - s / 0.18f) : off * rise * rise;
    }
}
