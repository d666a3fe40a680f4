/*
 * Builds the looping moves for the end of a battle from a few shared postures. Some are computed
 * from a phase with sine and cosine, which come round by themselves; the others are set by keys
 * and must end in the posture they start with, or the loop would jump.
 */
namespace Forge.Soldiers;

/// <summary>What soldiers do when the battle is over: winners cheer, the beaten let their heads hang.</summary>
public static class Endings
{
    private static readonly Posture raised = Stances.Ready with
    {
        Weapon = new(0.34f, 0.50f, 0.10f), WeaponTurn = new(-62, 24, 0), LeftFree = 1, LeftHand = new(-0.34f, 0.56f, 0.12f),
        LeftElbow = new(-1, -0.2f, 0.2f), RightElbow = new(1, -0.2f, 0.2f), Head = new(-16, 0, 0),
    };

    private static readonly Posture beaten = Stances.Ready with
    {
        Chest = new(17, -4, 0), Head = new(45, 0, 0), Weapon = new(0.24f, -0.30f, 0.12f), WeaponTurn = new(74, 0, 0),
        LeftFree = 1, LeftHand = new(-0.26f, -0.42f, 0.08f), LeftElbow = new(-0.4f, -0.6f, -1), RightElbow = new(0.4f, -0.6f, -1),
    };

    /// <summary>Kneels in defeat: leans on the weapon, with a hand over the face.</summary>
    private static readonly Posture kneeling = Stances.Kneel with
    {
        Chest = new(24, -4, 0), Head = new(49, 0, 0), Weapon = new(0.26f, 0.02f, 0.34f), WeaponTurn = new(-86, 0, 0),
        LeftFree = 1, LeftHand = new(-0.03f, 0.22f, 0.24f), LeftElbow = new(-0.7f, -1, 0.1f), RightElbow = new(0.8f, -0.8f, -0.2f),
    };

    public static IEnumerable<Move> All =>
    [
        Move.Cycle("cheer", 1.8f, phase =>
        {
            // Doubling the phase gives two pumps a round: up is 0 at phase 0, 1 at 0.25 and 0
            // again at 0.5. The hips move between 0.03 below and 0.02 above their usual height.
            var up = (1 - MathF.Cos(2 * phase * MathF.Tau)) / 2;
            return raised with { Weapon = raised.Weapon + new Vector3(0, 0.10f * up, 0), LeftHand = raised.LeftHand + new Vector3(0, 0.22f * up, 0),
                Hips = raised.Hips + new Vector3(0, 0.05f * up - 0.03f, 0) };
        }),
        Leap(),
        Move.Cycle("cheer-wave", 1.6f, phase => Stances.Port with
        {
            LeftFree = 1, LeftHand = new(-0.36f - 0.16f * MathF.Sin(phase * MathF.Tau), 0.62f, 0.08f), LeftElbow = new(-1, -0.4f, 0), Head = new(-10, 0, 0),
            Hips = Stances.Port.Hips + new Vector3(0.02f * MathF.Sin(phase * MathF.Tau), 0, 0),
        }),
        new Move("beaten", 7, loops: true).Key(0, beaten).Key(3.4f, beaten with { Head = new(48, 6, 0) }).Key(7, beaten).Breathing(7),
        new Move("beaten-kneel", 7, loops: true).Key(0, kneeling).Key(3.4f, kneeling with { Head = new(52, -5, 0) }).Key(7, kneeling).Breathing(7),
    ];

    /// <summary>Jumps on the spot with both arms up.</summary>
    private static Move Leap()
    {
        var duck = raised with { Hips = raised.Hips - new Vector3(0, 0.16f, 0.04f), HipsTurn = new(12, 10, 0), Weapon = raised.Weapon - new Vector3(0, 0.2f, 0) };
        // Hips and both feet rise by the same amount. If only the hips rose, the feet would stay
        // on the ground and the legs would stretch instead of leaving it.
        var lift = new Vector3(0, 0.30f, 0);
        var flight = raised with
        {
            Hips = raised.Hips + lift, LeftFoot = raised.LeftFoot + lift, RightFoot = raised.RightFoot + lift,
            LeftFootTurn = raised.LeftFootTurn + new Vector3(30, 0, 0), RightFootTurn = raised.RightFootTurn + new Vector3(30, 0, 0),
            Weapon = raised.Weapon + new Vector3(0, 0.08f, 0), LeftHand = raised.LeftHand + new Vector3(0, 0.16f, 0),
        };
        // The same crouch serves for take-off and landing, 0.26 before and after the highest point
        // at 0.48.
        return new Move("cheer-leap", 1.3f, loops: true).Key(0, raised).Key(0.22f, duck).Key(0.48f, flight).Key(0.74f, duck).Key(1.3f, raised);
    }
}
