namespace Game;

/// <summary>Functions for plain numbers. Sine, cosine and the like take radians; where the name says angle, it is in degrees.</summary>
[Proxy("Mathf", isMaths: true, isCallable: true)]
public static class MathfProxy
{
    public const float Deg2Rad = 0.017453292f, Rad2Deg = 57.29578f, PI = 3.1415927f;
    public static float Infinity => float.PositiveInfinity;
    public static float NegativeInfinity => float.NegativeInfinity;
    /// <summary>The smallest number above 0.</summary>
    public static float Epsilon => float.Epsilon;

    public static float Abs(float f) => MathF.Abs(f);
    public static float Sqrt(float f) => MathF.Sqrt(f);
    public static float Pow(float f, float p) => MathF.Pow(f, p);
    public static float Exp(float power) => MathF.Exp(power);
    /// <summary>The natural logarithm; with a second argument, the logarithm to that base.</summary>
    public static float Log(float f) => MathF.Log(f);
    public static float Log(float f, float p) => MathF.Log(f, p);
    public static float Log10(float f) => MathF.Log10(f);
    public static float Sin(float f) => MathF.Sin(f);
    public static float Cos(float f) => MathF.Cos(f);
    public static float Tan(float f) => MathF.Tan(f);
    public static float Asin(float f) => MathF.Asin(f);
    public static float Acos(float f) => MathF.Acos(f);
    public static float Atan(float f) => MathF.Atan(f);
    public static float Atan2(float y, float x) => MathF.Atan2(y, x);

    public static float Ceil(float f) => MathF.Ceiling(f);
    public static float Floor(float f) => MathF.Floor(f);
    /// <summary>Rounds to the nearest whole number; halves go to the even one, so 2.5 becomes 2.</summary>
    public static float Round(float f) => MathF.Round(f);
    public static int CeilToInt(float f) => (int)MathF.Ceiling(f);
    public static int FloorToInt(float f) => (int)MathF.Floor(f);
    /// <summary>Rounds to the nearest whole number; halves go to the even one, so 2.5 becomes 2.</summary>
    public static int RoundToInt(float f) => (int)MathF.Round(f);
    /// <summary>1 for 0 and above, else −1.</summary>
    public static float Sign(float f) => f >= 0 ? 1 : -1;

    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
    public static float Clamp01(float value) => Clamp(value, 0f, 1f);
    public static int Min(int a, int b) => Math.Min(a, b);
    public static float Min(float a, float b) => a < b ? a : b;
    /// <summary>The least of these numbers; 0 for an empty list.</summary>
    public static float Min(float[] values) => values.Length == 0 ? 0 : values.Min();
    public static int Max(int a, int b) => Math.Max(a, b);
    public static float Max(float a, float b) => a > b ? a : b;
    /// <summary>The greatest of these numbers; 0 for an empty list.</summary>
    public static float Max(float[] values) => values.Length == 0 ? 0 : values.Max();
    /// <summary>Turns a rising t into a value that goes from 0 up to the length, and then begins again at 0.</summary>
    public static float Repeat(float t, float length) => Clamp(t - MathF.Floor(t / length) * length, 0, length);
    /// <summary>Turns a rising t into a value that goes from 0 up to the length and back to 0, again and again.</summary>
    public static float PingPong(float t, float length) => length - MathF.Abs(Repeat(t, 2 * length) - length);

    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);
    public static float LerpUnclamped(float a, float b, float t) => a + (b - a) * t;
    /// <summary>How far a value lies on the way from a to b: 0 at a, 1 at b.</summary>
    public static float InverseLerp(float a, float b, float value) => a == b ? 0 : Clamp01((value - a) / (b - a));

    /// <summary>Like Lerp, but changes slowly at the start and at the end.</summary>
    public static float SmoothStep(float from, float to, float t)
    {
        t = Clamp01(t);
        var share = 3 * t * t - 2 * t * t * t;
        return to * share + from * (1 - share);
    }

    public static float MoveTowards(float current, float target, float maxDelta) =>
        MathF.Abs(target - current) <= maxDelta ? target : target >= current ? current + maxDelta : current - maxDelta;

    /// <summary>
    /// Moves a value to its target, slowing down as it arrives. The second result is the speed; hand it back as currentVelocity in the next
    /// frame.
    /// </summary>
    public static (float, float) SmoothDamp(float current, float target, float currentVelocity, float smoothTime, float maxSpeed = float.PositiveInfinity, float? deltaTime = null)
    {
        var velocity = new Vector4(currentVelocity, 0, 0, 0);
        var reached = VectorRules.SmoothDamp(new(current, 0, 0, 0), new(target, 0, 0, 0), ref velocity, smoothTime, maxSpeed, deltaTime ?? Clock.FrameTime);
        // Unlike a vector, a single number at its target stays there, whatever its speed.
        return target - current > 0 == reached.X > target ? (target, 0) : (reached.X, velocity.X);
    }

    /// <summary>Degrees from one angle to another, the short way round.</summary>
    public static float DeltaAngle(float current, float target) => Repeat(target - current, 360) is var way && way > 180 ? way - 360 : way;
    public static float LerpAngle(float a, float b, float t) => a + DeltaAngle(a, b) * Clamp01(t);
    public static float MoveTowardsAngle(float current, float target, float maxDelta) =>
        DeltaAngle(current, target) is var way && -maxDelta < way && way < maxDelta ? target : MoveTowards(current, current + way, maxDelta);
    public static (float, float) SmoothDampAngle(float current, float target, float currentVelocity, float smoothTime, float maxSpeed = float.PositiveInfinity, float? deltaTime = null) =>
        SmoothDamp(current, current + DeltaAngle(current, target), currentVelocity, smoothTime, maxSpeed, deltaTime);

    /// <summary>Whether two numbers are equal, apart from rounding errors.</summary>
    public static bool Approximately(float a, float b) => MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    public static bool IsPowerOfTwo(int value) => BitOperations.IsPow2(value);
    public static int NextPowerOfTwo(int value) => value <= 0 ? 0 : (int)BitOperations.RoundUpToPowerOf2((uint)value);
    public static int ClosestPowerOfTwo(int value) => NextPowerOfTwo(value) is var above && above - value > value - above / 2 ? above / 2 : above;

    public static int FloatToHalf(float val) => BitConverter.HalfToUInt16Bits((Half)val);
    public static float HalfToFloat(int val) => (float)BitConverter.UInt16BitsToHalf((ushort)val);
    public static float GammaToLinearSpace(float value) => ColorCurves.ToLinear(value);
    public static float LinearToGammaSpace(float value) => ColorCurves.ToGamma(value);

    public static float Gamma(float value, float absmax, float gamma)
    {
        var size = MathF.Abs(value);
        return MathF.CopySign(size > absmax ? size : absmax * MathF.Pow(size / absmax, gamma), value < 0 ? -1 : 1);
    }

    /// <summary>The colour of a body that glows at this temperature.</summary>
    public static Color CorrelatedColorTemperatureToRGB(float kelvin) => ColorCurves.OfTemperature(kelvin);
    /// <summary>Random value that changes gently from place to place, 0 to 1.</summary>
    public static float PerlinNoise(float x, float y) => Noise.At(x, y);
}
