/*
 * Holds the postures of people in vehicles and makes each into a seven-second breathing loop
 * through Still. Most start from the shared sitting stance and replace only what differs; the
 * standing one starts from the ready stance. Turned works out the three postures for shooting to
 * the left, right and back, with both hands on the weapon.
 */
namespace Forge.Soldiers;

/// <summary>Sitting in vehicles. The soldier's origin is where he touches the seat, or the floor when he stands.</summary>
public static class Seats
{
    /// <summary>
    /// Must stay above the fields that copy it: static fields are set in the order of the text, and
    /// a later one would still be all zeros when read.
    /// </summary>
    private static readonly Posture sit = Stances.Sit;

    private static readonly Posture quad = sit with
    {
        HipsTurn = new(12, 0, 0), Chest = new(14, 0, 0), Head = new(-2, 0, 0), LeftFoot = new(-0.30f, -0.40f, 0.18f),
        RightFoot = new(0.30f, -0.40f, 0.18f), LeftKnee = new(-1, 0.6f, 1), RightKnee = new(1, 0.6f, 1),
        LeftHand = new(-0.34f, 0.02f, 0.46f), RightHand = new(0.34f, 0.02f, 0.46f), LeftElbow = new(-1, -0.5f, -0.2f), RightElbow = new(1, -0.5f, -0.2f),
    };

    /// <summary>
    /// Here the origin is the floor, so the ankles are at their height for flat feet, whereas
    /// seated feet hang below zero. Hips at 0.90 m, under the 0.96 m of the body at rest, leave the
    /// knees a little bent.
    /// </summary>
    private static readonly Posture standing = Stances.Ready with
    {
        HipsTurn = new(2, 0, 0), Chest = new(6, 0, 0), LeftFoot = new(-0.17f, Skeleton.Ankle, 0.06f), RightFoot = new(0.17f, Skeleton.Ankle, -0.06f),
        RightFootTurn = new(0, 14, 0), LeftFootTurn = new(0, -14, 0), Hips = new(0, 0.90f, -0.02f),
        LeftFree = 1, RightFree = 1, LeftHand = new(-0.10f, 0.06f, 0.42f), RightHand = new(0.10f, 0.06f, 0.42f), LeftElbow = new(-1, -0.7f, 0),
        RightElbow = new(1, -0.7f, 0), LeftKnee = new(-0.2f, 0, 1), RightKnee = new(0.2f, 0, 1),
    };

    private static readonly Posture relaxed = sit with
    {
        HipsTurn = new(-16, 0, 0), Chest = new(2, 0, 0), Head = new(0, 10, 0), LeftFoot = new(-0.16f, -0.36f, 0.55f),
        RightFoot = new(0.13f, -0.36f, 0.42f), RightFree = 0, LeftFree = 0, Weapon = new(0.12f, -0.17f, 0.22f), WeaponTurn = new(-8, -62, 0),
    };

    public static IEnumerable<Move> All =>
    [
        Still("sit-chair", sit), Still("sit-quad", quad), Still("sit-standing", standing), Still("sit-relaxed", relaxed),
        // Passengers who use their own weapons are turned to the side to which they shoot.
        Still("sit-left", Turned(-1)), Still("sit-right", Turned(1)), Still("sit-back", Turned(2)),
    ];

    /// <summary>
    /// The move and its breathing must have the same length, or the sway would jump where the loop
    /// starts again.
    /// </summary>
    private static Move Still(string name, Posture posture) => new Move(name, 7, loops: true).Key(0, posture).Breathing(7, 0.6f);

    /// <summary>
    /// Counts quarter turns to the right: -1 is left, 1 is right and 2 is back.
    /// </summary>
    private static Posture Turned(int quarters)
    {
        var posture = sit with { LeftFree = 0, RightFree = 0 };
        // With the body turned by 180 degrees its left side lies at positive x, so the feet swap
        // signs. Their positive z is behind the kneeling body.
        if (quarters == 2)
            // Kneels on the seat and looks over its back.
            return posture with { Hips = new(0, 0.42f, 0.08f), HipsTurn = new(8, 180, 0), Chest = new(4, 0, 0), Head = new(0, 180, 0),
                LeftFoot = new(0.13f, 0.06f, 0.40f), RightFoot = new(-0.13f, 0.06f, 0.40f), LeftFootTurn = new(80, 180, 0),
                RightFootTurn = new(80, 180, 0), LeftKnee = new(0, -0.4f, -1), RightKnee = new(0, -0.4f, -1) };
        // Hips and chest share the quarter turn, 38 + 52 = 90 degrees, while the head, seen from
        // the model, gets all 90 itself. The feet shift to the same side: for -1 they stand at x =
        // -0.29 and -0.03.
        return posture with { HipsTurn = new(-4, 38 * quarters, 0), Chest = new(2, 52 * quarters, 0), Head = new(0, 90 * quarters, 0),
            LeftFoot = new(-0.13f + 0.16f * quarters, -0.36f, 0.44f), RightFoot = new(0.13f + 0.16f * quarters, -0.36f, 0.44f) };
    }
}
