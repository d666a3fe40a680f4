/*
 * Builds the moves of two officers from two base postures, both taken from Stances.Ready with the
 * hands freed. Look and Point derive the variants that All sets as keys. Each single move starts
 * and ends on its base posture, so it can join the resting loop; the looping looks repeat their
 * first key at the end for the same reason.
 */
namespace Forge.Soldiers;

/// <summary>Officers around a table: one leans on it, another one thinks.</summary>
public static class Staff
{
    /// <summary>
    /// Level 1 makes the solver measure hand goals from the chest joint along the model's axes, so
    /// the hands keep their height however far hips and chest bend.
    /// </summary>
    private static readonly Posture lean = Stances.Ready with
    {
        Hips = new(0, 0.90f, -0.14f), HipsTurn = new(26, 0, 0), Chest = new(10, 0, 0), Head = new(30, 0, 0), Level = 1, LeftFree = 1, RightFree = 1,
        LeftHand = new(-0.34f, -0.19f, 0.30f), RightHand = new(0.34f, -0.19f, 0.30f), LeftElbow = new(-1, -0.2f, -0.3f), RightElbow = new(1, -0.2f, -0.3f),
        LeftFoot = new(-0.14f, Skeleton.Ankle, -0.02f), RightFoot = new(0.14f, Skeleton.Ankle, -0.22f),
    };

    private static readonly Posture think = Stances.Ready with
    {
        Head = new(24, 0, 0), LeftFree = 1, RightFree = 1, LeftHand = new(0.08f, -0.07f, 0.20f), RightHand = new(0.05f, 0.17f, 0.17f),
        LeftElbow = new(-0.8f, -0.8f, 0), RightElbow = new(0.3f, -1, 0.3f),
    };

    public static IEnumerable<Move> All =>
    [
        new Move("lean", 7, loops: true).Key(0, lean).Breathing(7),
        new Move("lean-look", 8, loops: true).Key(0, Look(lean, 26, -20)).Key(3, Look(lean, 30, 16)).Key(5.5f, Look(lean, 12, 30)).Key(8, Look(lean, 26, -20)).Breathing(8),
        new Move("lean-point", 2.8f).Key(0, lean).Key(0.7f, Point(0.16f)).Key(1.3f, Point(0.02f)).Key(2, Point(0.10f)).Key(2.8f, lean),
        new Move("think", 7, loops: true).Key(0, think).Breathing(7),
        new Move("think-look", 9, loops: true).Key(0, Look(think, 4, 24)).Key(3, Look(think, 8, 34)).Key(6, Look(think, 20, -18)).Key(9, Look(think, 4, 24)).Breathing(9),
        new Move("think-nod", 1.8f).Key(0, think).Key(0.4f, Look(think, 36, 0)).Key(0.8f, Look(think, 18, 0)).Key(1.2f, Look(think, 34, 0)).Key(1.8f, think),
    ];

    /// <summary>
    /// Replaces the head's angles and adds nothing to them: think's own 24 is gone in Look(think,
    /// 4, 24).
    /// </summary>
    private static Posture Look(Posture posture, float down, float aside) => posture with { Head = new(down, aside, 0) };

    /// <summary>
    /// The head follows the hand: side 0.16 turns it by 9.6. The left hand stays as in lean.
    /// </summary>
    private static Posture Point(float side) => lean with { HipsTurn = new(30, -8, 0), Head = new(34, side * 60, 0), RightHand = new(side, -0.12f, 0.54f), RightElbow = new(1, -0.6f, 0) };
}
