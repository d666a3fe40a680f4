/*
 * Sets postures on a time line in seconds to make the clips for falling, dying, lying on the
 * ground and rising. Within the two clips for rising, each posture is mostly copied from the one
 * before with a few values replaced, so a change to an early one carries into those after it.
 * Clips that follow each other share their end postures: dying ends in the supine posture from
 * which rising starts, and both ways of rising end in the ready stance.
 */
namespace Forge.Soldiers;

/// <summary>Falls, postures on the ground, and getting up again. Ragdolls strive for these postures, too.</summary>
public static class Falls
{
    private static readonly Posture ready = Stances.Ready, back = Stances.Supine;
    /// <summary>
    /// LeftFree = 1 goes with a LeftHand of its own: the hand lies on the ground instead of holding
    /// the weapon. The first posture of rising copies both.
    /// </summary>
    private static readonly Posture belly = Stances.Prone with { Chest = new(-4, 0, 0), Head = new(74, 20, 0), LeftFree = 1,
        LeftHand = new(-0.42f, -0.07f, 0.42f), Weapon = new(0.40f, -0.03f, 0.26f), WeaponTurn = new(0, 12, 80) };

    /// <summary>
    /// The two lying clips have a single key, so they hold still for their whole loop. In the death
    /// clip the body lands at 0.78 s, its hips spring up 2 cm by 0.90 s, and it settles by 1.2 s.
    /// </summary>
    public static IEnumerable<Move> All =>
    [
        Flail(), new Move("lie-back", 2, loops: true).Key(0, back), new Move("lie-belly", 2, loops: true).Key(0, belly), FromBelly(), FromBack(),
        new Move("die", 1.2f).Key(0, ready)
            .Key(0.25f,
                ready with { Hips = new(0, 0.70f, -0.08f), HipsTurn = new(-14, 14, 0), Chest = new(26, 0, 8), Head = new(30, 0, 10), LeftFree = 1,
                    LeftHand = new(-0.05f, -0.02f, 0.20f) })
            .Key(0.60f,
                back with { Hips = new(0, 0.34f, -0.10f), HipsTurn = new(-46, 6, 0), Head = new(-20, 12, 0), LeftFoot = new(-0.15f, 0.09f, 0.42f),
                    RightFoot = new(0.14f, 0.09f, 0.36f), LeftFootTurn = new(-10, -10, 0), RightFootTurn = new(-6, 10, 0),
                    LeftHand = new(-0.42f, -0.1f, -0.06f) })
            .Key(0.78f, back).Key(0.90f, back with { Hips = back.Hips + new Vector3(0, 0.02f, 0) }).Key(1.2f, back),
    ];

    /// <summary>In free fall arms and legs search for something to hold.</summary>
    private static Move Flail() => Move.Cycle("fall", 0.9f, phase =>
    {
        // Sine and cosine have the same values at phases 0 and 1, so the loop closes without a
        // jump.
        var (sin, cos) = MathF.SinCos(phase * MathF.Tau);
        // The hands circle a quarter turn apart and the feet swing against each other. At phase
        // 0.25 the left hand is at height 0.50 and the right at 0.30, while the left foot is at
        // 0.14 ahead and the right at -0.34.
        return ready with
        {
            Hips = new(0, 0.90f, 0), HipsTurn = new(28, 8 * sin, 6 * cos), Chest = new(-14, -10 * sin, 6 * sin), Head = new(16, 0, 0), LeftFree = 1,
            RightFree = 1, Level = 1,
            LeftHand = new(-0.50f, 0.30f + 0.20f * sin, 0.12f + 0.20f * cos), RightHand = new(0.50f, 0.30f - 0.20f * cos, 0.12f + 0.20f * sin),
            LeftElbow = new(-0.4f, -0.6f, -1), RightElbow = new(0.4f, -0.6f, -1),
            LeftFoot = new(-0.20f, 0.20f + 0.08f * cos, -0.10f + 0.24f * sin), RightFoot = new(0.20f, 0.20f - 0.08f * cos, -0.10f - 0.24f * sin),
            LeftFootTurn = new(35, -10, 0), RightFootTurn = new(35, 10, 0),
        };
    });

    private static Move FromBelly()
    {
        var push = belly with { Hips = new(0, 0.32f, -0.16f), HipsTurn = new(74, 0, 0), Chest = new(-16, 0, 0), Head = new(10, 0, 0),
            LeftHand = new(-0.22f, -0.36f, 0.12f), Weapon = new(0.24f, -0.30f, 0.16f), WeaponTurn = new(0, 8, 70), LeftElbow = new(-1, 0, -0.6f),
            RightElbow = new(1, 0, -0.6f), LeftFoot = new(-0.14f, 0.11f, -0.88f), RightFoot = new(0.14f, 0.11f, -0.88f), LeftFootTurn = new(74, 0, 0),
            RightFootTurn = new(74, 0, 0) };
        // The left foot comes from 0.88 behind to 0.10 ahead and stands flat, while the right one
        // stays behind on its toes; this gives the base over which the hips can rise.
        var knee = push with { Hips = new(0.01f, 0.50f, -0.20f), HipsTurn = new(48, 4, 0), Chest = new(10, 0, 0),
            LeftFoot = new(-0.14f, Skeleton.Ankle, 0.10f), LeftFootTurn = default, LeftKnee = new(-0.4f, 0.5f, 1),
            RightFoot = new(0.14f, 0.12f, -0.56f), RightFootTurn = new(66, 8, 0), RightKnee = new(0.3f, -0.6f, 1),
            LeftHand = new(-0.20f, -0.28f, 0.34f), Weapon = new(0.27f, -0.20f, 0.26f), WeaponTurn = new(6, -6, 30) };
        // The hips climb through 0.32, 0.50 and 0.64. The fourth key starts from the kneeling
        // stance, so nothing set for the knee posture carries over into it.
        return new Move("get-up-belly", 1.6f).Key(0, belly).Key(0.38f, push).Key(0.80f, knee)
            .Key(1.16f, Stances.Kneel with { Hips = new(0.01f, 0.64f, -0.06f), HipsTurn = new(22, 12, 0), Head = new(4, 0, 0) }).Key(1.6f, ready);
    }

    private static Move FromBack()
    {
        // The hips lean back by 22 degrees and the chest bends ahead by 30, which leaves the trunk
        // nearly upright.
        var sitting = back with { Hips = new(0, 0.14f, -0.08f), HipsTurn = new(-22, 6, 0), Chest = new(30, 8, 0), Head = new(8, 0, 0),
            LeftFoot = new(-0.17f, Skeleton.Ankle, 0.46f), RightFoot = new(0.15f, Skeleton.Ankle, 0.40f), LeftFootTurn = new(0, -10, 0),
            RightFootTurn = new(0, 10, 0), LeftHand = new(-0.20f, -0.02f, 0.34f), Weapon = new(0.34f, -0.26f, 0.02f), WeaponTurn = new(0, 10, 60),
            RightElbow = new(0.5f, 0, -1), LeftElbow = new(-1, -0.4f, 0) };
        // The right foot is drawn in from 0.40 to 0.02, and the hips move from -0.08 to 0.06, so
        // that the weight comes over the feet before the legs stretch.
        var squat = sitting with { Hips = new(0.02f, 0.40f, 0.06f), HipsTurn = new(26, 10, 0), Chest = new(20, 0, 0), Head = new(6, 0, 0),
            LeftFoot = new(-0.15f, Skeleton.Ankle, 0.32f), RightFoot = new(0.15f, 0.11f, 0.02f), RightFootTurn = new(34, 14, 0),
            LeftKnee = new(-0.4f, 0.4f, 1), RightKnee = new(0.5f, 0.2f, 1), Weapon = new(0.24f, -0.12f, 0.24f), WeaponTurn = new(6, -8, 20) };
        return new Move("get-up-back", 1.6f).Key(0, back).Key(0.50f, sitting).Key(0.92f, squat)
            .Key(1.25f, ready with { Hips = new(0, 0.76f, 0), HipsTurn = new(20, 14, 0), Chest = new(10, -6, 0) }).Key(1.6f, ready);
    }
}
