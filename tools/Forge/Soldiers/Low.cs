namespace Forge.Soldiers;

/// <summary>Movements of crouched and prone soldiers.</summary>
public static class Low
{
    /// <summary>Degrees by which prone soldiers look too low: the game tells them to look at a point 40 m lower at 100 m.</summary>
    private const float loweredLook = 21.9f;

    private static readonly Posture bowed = Stances.Ready with { Chest = new(15, -8, 0) };

    public static IEnumerable<Move> All =>
    [
        new Move("kneel", 7, loops: true).Key(0, Stances.Kneel).Breathing(7, 0.7f),
        .. Moves.Around("creep", 0.9f, bowed, way => new Gait(way, 1.15f, 0.62f, 0.08f, 0.25f, 0.008f) { Lean = 18, Width = 0.10f, Swing = 6 }),
        .. Moves.Around("sneak", 2.2f, bowed, way => new Gait(way, 0.86f, 0.55f, 0.10f, 0.27f, 0.012f) { Lean = 20, Width = 0.095f, Swing = 8 }),
        new Move("prone", 7, loops: true).Key(0, Stances.Prone).Breathing(7, 0.5f).LooksUp(loweredLook),
        Crawl("crawl-ahead", 0, 1), Crawl("crawl-back", 0, -1), Crawl("crawl-left", -1, 0), Crawl("crawl-right", 1, 0),
    ];

    /// <summary>A crawl: elbow and knee of opposite sides pull together, while the other pair holds on to the ground.</summary>
    private static Move Crawl(string name, float x, float z)
    {
        const float period = 1.0f, speed = 1.2f;
        var way = new Vector3(x, 0, z);
        return Move.Cycle(name, period, phase =>
        {
            var posture = Stances.Prone;
            var swing = MathF.Sin(phase * MathF.Tau);
            posture.Hips += new Vector3(0.03f * swing, 0.012f, 0);
            posture.HipsTurn += new Vector3(0, 0, 9 * swing);
            posture.Chest += new Vector3(0, 0, -13 * swing);
            posture.Weapon += new Vector3(0, 0.05f, -0.05f) + way * Hold(phase) * 0.5f;
            posture.WeaponTurn = new Vector3(-6, -30, 20 + 6 * swing);
            posture.LeftFree = 1;
            posture.LeftHand += new Vector3(0, 0.03f * Lift(phase + 0.5f), 0.04f) + way * Hold(phase + 0.5f) * 0.5f;
            Leg(ref posture.LeftFoot, ref posture.LeftKnee, phase, -1);
            Leg(ref posture.RightFoot, ref posture.RightKnee, phase + 0.5f, 1);
            return posture;
        }).Travels(x * speed, 0, z * speed).LooksUp(loweredLook);

        void Leg(ref Vector3 foot, ref Vector3 knee, float phase, int side)
        {
            // The knee is drawn up beside the body, then pushes it on.
            var bend = (1 + Hold(phase) / (speed * period / 4)) / 2;
            foot += new Vector3(side * 0.10f * bend, 0.015f + 0.03f * Lift(phase),
                0.30f * bend * (z < 0 ? -0.3f : 1)) + way * Hold(phase) * (z == 0 ? 0.6f : 0.2f);
            knee = new Vector3(side * (0.6f + bend), -0.25f, 0.1f);
        }

        // Place of a hand or knee along the way: half of the time it lies on the ground and moves back with it, then it is put forward.
        static float Hold(float phase)
        {
            phase = (phase % 1 + 1) % 1;
            return speed * period / 2 * (phase < 0.5f ? 0.5f - phase * 2 : -0.5f * MathF.Cos((phase - 0.5f) * MathF.Tau));
        }

        static float Lift(float phase)
        {
            phase = (phase % 1 + 1) % 1;
            return phase < 0.5f ? 0 : MathF.Sin((phase - 0.5f) * MathF.Tau);
        }
    }
}
