namespace Game;

/// <summary>Converts colours from linear light to the gamma values that a screen is given, and back.</summary>
internal static class ColorCurves
{
    public static float ToLinear(float value) => value <= 0.04045f ? value / 12.92f : MathF.Pow((value + 0.055f) / 1.055f, 2.4f);

    public static float ToGamma(float value) => value <= 0.0031308f ? value * 12.92f : 1.055f * MathF.Pow(value, 1 / 2.4f) - 0.055f;

    /// <summary>The colour of a body that glows at this temperature: 1,000 K is like embers, 6,600 K white, more is blue.</summary>
    public static Color OfTemperature(float kelvin)
    {
        var t = Math.Clamp(kelvin, 1000, 40_000) / 100;
        var red = t <= 66 ? 255 : 329.698727446f * MathF.Pow(t - 60, -0.1332047592f);
        var green = t <= 66 ? 99.4708025861f * MathF.Log(t) - 161.1195681661f : 288.1221695283f * MathF.Pow(t - 60, -0.0755148492f);
        var blue = t >= 66 ? 255 : t <= 19 ? 0 : 138.5177312231f * MathF.Log(t - 10) - 305.0447927307f;
        return new Color(Part(red), Part(green), Part(blue));

        static float Part(float value) => ToLinear(Math.Clamp(value / 255, 0, 1));
    }
}
