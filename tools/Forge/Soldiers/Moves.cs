/*
 * Gathers the clips of all the soldier classes into one sequence and holds the helpers that they
 * share. Around makes eight moves from one gait recipe by way of Stride, which wraps a gait as a
 * looping function of its phase. Breathing only adds a layer, which runs each time the move is
 * sampled.
 */
namespace Forge.Soldiers;

/// <summary>All movements of soldiers, as clips.</summary>
public static class Moves
{
    public static IEnumerable<Move> All =>
    [
        .. OnFoot.All, .. Low.All, .. Holds.All, .. Actions.All, .. Loading.All, .. Elsewhere.All, .. Seats.All, .. Falls.All, .. Endings.All, .. Staff.All,
    ];

    /// <summary>
    /// Ground directions, x to the right and z ahead. The diagonals use 0.7071 so that their length
    /// stays 1 and they get the same speed as the others.
    /// </summary>
    private static readonly (string Name, float X, float Z)[] directions =
    [
        ("ahead", 0, 1), ("ahead-right", 0.7071f, 0.7071f), ("right", 1, 0), ("back-right", 0.7071f, -0.7071f),
        ("back", 0, -1), ("back-left", -0.7071f, -0.7071f), ("left", -1, 0), ("ahead-left", -0.7071f, 0.7071f),
    ];

    /// <summary>Makes the same gait in eight directions.</summary>
    public static IEnumerable<Move> Around(string name, float speed, Posture upper, Func<Vector2, Gait> gait)
    {
        foreach (var (direction, x, z) in directions)
        {
            var steps = gait(new Vector2(x, z) * speed);
            yield return Stride($"{name}-{direction}", steps, upper);
        }
    }

    public static Move Stride(string name, Gait gait, Posture upper) =>
        Move.Cycle(name, gait.Period, phase => gait.At(phase, upper)).Travels(gait.Velocity.X, 0, gait.Velocity.Y);

    /// <summary>Adds breath and the small shifts of a standing body, over a loop of the given length.</summary>
    public static Move Breathing(this Move move, float length, float strength = 1) => move.Over((posture, time) =>
    {
        var turn = time / length * MathF.Tau;
        // Only whole breaths fit a loop without a jump: 7 s / 3.4 rounds to 2 breaths, 9 s to 3.
        var breath = MathF.Sin(turn * MathF.Round(length / 3.4f)) * strength;
        posture.Chest.X -= breath * 0.9f;
        posture.Shrug += 0.003f + breath * 0.004f;
        posture.Hips += new Vector3(0.010f * MathF.Sin(turn + 1), breath * 0.002f, 0.005f * MathF.Cos(turn)) * strength;
        posture.Head += new Vector3(0, 2 * MathF.Sin(turn), 0) * strength;
        return posture;
    });
}
