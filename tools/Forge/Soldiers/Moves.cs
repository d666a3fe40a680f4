namespace Forge.Soldiers;

/// <summary>All that a soldier can do, as clips.</summary>
public static class Moves
{
    public static IEnumerable<Move> All => Standing();

    private static IEnumerable<Move> Standing()
    {
        yield return new Move("rest", 1, loops: true).Key(0, Stances.Ready);
        yield return Move.Cycle("stand", 4, t => Stances.Ready).Over(Breathe);
        yield return Move.Cycle("run-ahead", 0.72f, new Gait(new(0, 3.6f), 0.72f, 0.38f, 0.24f, 0.06f, 0.028f) { Lean = 9, Width = 0.055f }.Carry(Stances.Ready));
    }

    private static Func<float, Posture> Carry(this Gait gait, Posture upper) => phase => gait.At(phase, upper);

    private static Posture Breathe(Posture posture, float time)
    {
        var breath = MathF.Sin(time / 4 * MathF.Tau);
        posture.Chest.X -= breath * 0.8f;
        posture.Shrug += 0.004f + breath * 0.004f;
        posture.Hips += new Vector3(0.008f * MathF.Sin(time / 4 * MathF.Tau + 1), -0.003f + breath * 0.002f, 0);
        return posture;
    }
}
