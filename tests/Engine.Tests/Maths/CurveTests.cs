/*
 * Checks that curves parsed from text and the noise function keep to their ranges. Both are
 * sampled at chosen points or in small steps and compared with known values or bounds.
 */
namespace Engine.Tests;

public sealed class CurveTests
{
    /// <summary>
    /// Times outside the points take the nearest end's value, points may come in any order, and a
    /// single point makes a constant.
    /// </summary>
    [Theory]
    [InlineData("0:1, 50:0.8, 200:0.3", -5, 1)]
    [InlineData("0:1, 50:0.8, 200:0.3", 50, 0.8)]
    [InlineData("0:1, 50:0.8, 200:0.3", 1000, 0.3)]
    [InlineData("linear 0:0, 10:1, 20:0", 5, 0.5)]
    [InlineData("linear 0:0, 10:1, 20:0", 15, 0.5)]
    [InlineData("20:0, 0:0, 10:1", 10, 1)]
    [InlineData("3:7", 0, 7)]
    public void A_curve_keeps_its_ends_and_meets_its_points(string text, float time, float value)
    {
        Assert.True(Curve.TryParse(text, out var curve));
        Assert.Equal(value, curve.At(time), 5);
    }

    [Fact]
    public void A_smooth_curve_never_overshoots()
    {
        Assert.True(Curve.TryParse("0:0, 1:1, 2:1, 3:0.2, 3.1:0", out var curve));
        for (var t = 0f; t < 4; t += 0.01f)
            Assert.InRange(curve.At(t), 0, 1 + 1e-6f);
    }

    [Fact]
    public void Noise_is_smooth_and_uses_its_range()
    {
        // The limits start at the wrong ends, low at 1 and high at 0, so that sampled values must
        // move them.
        var (low, high, step) = (1f, 0f, 0f);
        for (var x = -50f; x < 50; x += 0.05f)
        {
            var value = Noise.At(x, x * 0.37f);
            (low, high) = (Math.Min(low, value), Math.Max(high, value));
            step = Math.Max(step, MathF.Abs(value - Noise.At(x + 0.01f, x * 0.37f)));
        }
        Assert.InRange(low, 0, 0.2f);
        Assert.InRange(high, 0.8f, 1);
        Assert.InRange(step, 0, 0.03f);
        // At this whole-numbered point the noise is exactly at its middle, 0.5.
        Assert.Equal(0.5f, Noise.At(3, -7));
    }
}
