namespace Forge.Soldiers;

/// <summary>Movements away from flat ground: over obstacles, on ladders, in water and in the air.</summary>
public static class Elsewhere
{
    private static readonly Posture ready = Stances.Ready;

    public static IEnumerable<Move> All => [Climb(), Ladder(), Tread(), Swim(), Parachute()];

    /// <summary>Climbs over a low wall: a hand on the edge, one knee up, then the other. The game lifts the body meanwhile.</summary>
    private static Move Climb()
    {
        var reach = ready with
        {
            Hips = new(0, 0.86f, -0.06f), HipsTurn = new(14, 0, 0), Chest = new(16, 0, 0), Weapon = new(0.24f, 0.02f, 0.20f), WeaponTurn = new(-30, -30, 0),
            LeftFree = 1, LeftHand = new(-0.18f, 0.02f, 0.46f), LeftElbow = new(-1, -0.3f, 0), LeftFoot = new(-0.12f, 0.30f, 0.28f),
            LeftFootTurn = new(10, 0, 0), RightFoot = new(0.11f, 0.13f, -0.28f), RightFootTurn = new(40, 10, 0),
        };
        var over = reach with
        {
            Hips = new(0, 0.74f, 0.02f), HipsTurn = new(30, 0, 0), Chest = new(20, 0, 0), LeftHand = new(-0.24f, -0.26f, 0.30f),
            LeftFoot = new(-0.13f, Skeleton.Ankle, 0.16f), LeftFootTurn = default, RightFoot = new(0.13f, 0.26f, -0.30f),
            RightFootTurn = new(70, 10, 0),
        };
        return new Move("climb", 0.9f).Key(0, ready).Key(0.16f, reach).Key(0.42f, over)
            .Key(0.62f, over with { Hips = new(0, 0.82f, 0.05f), RightFoot = new(0.12f, 0.24f, 0.22f), RightFootTurn = new(6, 8, 0), HipsTurn = new(18, 0, 0) })
            .Key(0.9f, ready);
    }

    /// <summary>
    /// Climbs a ladder: hand and foot of opposite sides move together, from rung to rung. One round carries a man up by 1.2 m.
    /// </summary>
    private static Move Ladder()
    {
        const float rise = 1.2f, period = 0.4f;
        return Move.Cycle("ladder", period, phase =>
        {
            var swing = MathF.Cos(phase * MathF.Tau);
            var posture = ready with { Hips = new(0.035f * swing, 0.84f, -0.10f), HipsTurn = new(6, 0, 4 * swing),
                Chest = new(4, 5 * swing, -4 * swing), Head = new(-24, 0, 0), LeftFree = 1, RightFree = 1, Level = 1 };
            posture.LeftHand = new(-0.17f, 0.34f + Hold(phase), 0.40f);
            posture.RightHand = new(0.17f, 0.34f + Hold(phase + 0.5f), 0.40f);
            posture.LeftElbow = new(-0.8f, -1, 0);
            posture.RightElbow = new(0.8f, -1, 0);
            posture.LeftFoot = new(-0.12f, 0.34f + Hold(phase + 0.5f) * 0.92f, 0.16f);
            posture.RightFoot = new(0.12f, 0.34f + Hold(phase) * 0.92f, 0.16f);
            posture.LeftFootTurn = posture.RightFootTurn = new(6, 0, 0);
            posture.LeftKnee = new(-0.5f, 0.1f, 1);
            posture.RightKnee = new(0.5f, 0.1f, 1);
            return posture;
        }).Travels(0, rise / period, 0);

        // A hand or foot goes down with its rung for half a round, then up to the rung after the next one.
        static float Hold(float phase)
        {
            phase = (phase % 1 + 1) % 1;
            return rise / 2 * (phase < 0.5f ? 0.5f - phase * 2 : -0.5f * MathF.Cos((phase - 0.5f) * MathF.Tau));
        }
    }

    /// <summary>Treads deep water, with the head above it.</summary>
    private static Move Tread() => Move.Cycle("tread-water", 1.6f, phase =>
    {
        var (sin, cos) = MathF.SinCos(phase * MathF.Tau);
        return ready with
        {
            Hips = new(0, 0.56f + 0.03f * MathF.Sin(phase * 2 * MathF.Tau), -0.05f), HipsTurn = new(16, 0, 0), Chest = new(-4, 0, 0),
            Head = new(-6, 0, 0), LeftFree = 1, RightFree = 1, Level = 1,
            LeftHand = new(-0.46f + 0.14f * sin, 0.08f + 0.04f * cos, 0.30f), RightHand = new(0.46f - 0.14f * sin, 0.08f - 0.04f * cos, 0.30f),
            LeftElbow = new(-1, -0.4f, -0.5f), RightElbow = new(1, -0.4f, -0.5f),
            LeftFoot = new(-0.14f, -0.12f + 0.12f * cos, -0.10f + 0.17f * sin), RightFoot = new(0.14f, -0.12f - 0.12f * cos, -0.10f - 0.17f * sin),
            LeftFootTurn = new(45, -10, 0), RightFootTurn = new(45, 10, 0), LeftKnee = new(-0.4f, 0, 1), RightKnee = new(0.4f, 0, 1),
        };
    });

    /// <summary>Swims a crawl with the face ahead: arms pull one after the other, legs beat from the hips.</summary>
    private static Move Swim() => Move.Cycle("swim", 1.1f, phase =>
    {
        var roll = MathF.Sin(phase * MathF.Tau);
        var posture = ready with { Hips = new(0, 0.88f, -0.10f), HipsTurn = new(76, 0, 10 * roll), Chest = new(-8, 0, 14 * roll),
            Head = new(8, 8 * roll, 0), LeftFree = 1, RightFree = 1, Level = 1 };
        posture.LeftHand = Stroke(phase, -1);
        posture.RightHand = Stroke(phase + 0.5f, 1);
        posture.LeftElbow = new(-1, 0.5f, 0);
        posture.RightElbow = new(1, 0.5f, 0);
        var beat = MathF.Sin(phase * 3 * MathF.Tau);
        posture.LeftFoot = new(-0.10f, 0.74f + 0.11f * beat, -0.92f);
        posture.RightFoot = new(0.10f, 0.74f - 0.11f * beat, -0.92f);
        posture.LeftFootTurn = posture.RightFootTurn = new(140, 0, 0);
        posture.LeftKnee = new(-0.1f, -1, 0);
        posture.RightKnee = new(0.1f, -1, 0);
        return posture;

        static Vector3 Stroke(float phase, int side)
        {
            var (sin, cos) = MathF.SinCos(phase * MathF.Tau);
            return new Vector3(side * (0.24f + 0.08f * MathF.Max(sin, 0)), 0.04f + 0.26f * sin, 0.16f + 0.42f * cos);
        }
    }).Travels(0, 0, 1.6f);

    /// <summary>Hangs on a parachute, with the hands on the lines and swinging legs.</summary>
    private static Move Parachute() => Move.Cycle("parachute", 3, phase =>
    {
        var swing = MathF.Sin(phase * MathF.Tau);
        var late = MathF.Sin((phase - 0.12f) * MathF.Tau);
        return ready with
        {
            Hips = new(0, 0.96f, 0.02f * swing), HipsTurn = new(-4 + 5 * swing, 0, 0), Chest = new(-2, 0, 0), Head = new(14, 0, 0), LeftFree = 1, RightFree = 1,
            LeftHand = new(-0.24f, 0.52f, 0.10f), RightHand = new(0.24f, 0.52f, 0.10f), LeftElbow = new(-1, 0, 0.4f), RightElbow = new(1, 0, 0.4f),
            LeftFoot = new(-0.10f, 0.18f, 0.16f + 0.10f * late), RightFoot = new(0.10f, 0.20f, 0.06f + 0.11f * late), LeftFootTurn = new(24, -6, 0),
            RightFootTurn = new(28, 6, 0), LeftKnee = new(-0.1f, 0, 1), RightKnee = new(0.1f, 0, 1),
        };
    });
}
