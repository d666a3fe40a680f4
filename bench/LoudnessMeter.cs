namespace Bench;

/// <summary>Loudness as ears judge it, in LUFS, by the standard ITU-R BS.1770: for stereo at 48,000 samples a second.</summary>
internal sealed class LoudnessMeter
{
    private const int Block = 4800;     // 0.1 s; a window is four blocks long
    private readonly Filter[] shelves = [new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585), new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585)];
    private readonly Filter[] passes = [new(1, -2, 1, -1.99004745483398, 0.99007225036621), new(1, -2, 1, -1.99004745483398, 0.99007225036621)];
    private readonly List<double> blocks = [];
    private double sum;
    private int count;

    /// <summary>Adds samples, left and right in turn.</summary>
    public void Add(ReadOnlySpan<float> samples)
    {
        for (var i = 0; i < samples.Length; i++)
        {
            var heard = passes[i % 2].Next(shelves[i % 2].Next(samples[i]));
            sum += heard * heard;
            if (++count < Block * 2)
                continue;
            blocks.Add(sum / Block);
            (sum, count) = (0, 0);
        }
    }

    /// <summary>Loudness of all windows of 0.4 s, quietest first.</summary>
    public double[] Windows => [.. Powers().Order().Select(Level)];

    /// <summary>Mean loudness without pauses.</summary>
    public double Whole
    {
        get
        {
            var heard = Powers().Where(power => Level(power) > -70).ToArray();
            if (heard.Length == 0)
                return -70;
            var gate = Level(heard.Average()) - 10;
            return Level(heard.Where(power => Level(power) > gate).Average());
        }
    }

    private IEnumerable<double> Powers()
    {
        for (var i = 0; i + 4 <= blocks.Count; i++)
            yield return (blocks[i] + blocks[i + 1] + blocks[i + 2] + blocks[i + 3]) / 4;
    }

    private static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    private sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        private double x1, x2, y1, y2;

        public double Next(double x)
        {
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }
}
