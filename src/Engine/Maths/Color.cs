/*
 * Holds a color as four floats that can be tinted, blended and exchanged with hex text. Text keeps
 * only 8 bits per channel, so finer steps are lost between ToString and TryParse.
 */
using System.Globalization;

namespace Engine;

/// <summary>Red, green, blue and opacity as a player sees them (sRGB), each 0 to 1.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    public readonly Vector4 ToVector() => new(R, G, B, A);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color from, Color to, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new Color(from.R + (to.R - from.R) * t, from.G + (to.G - from.G) * t, from.B + (to.B - from.B) * t, from.A + (to.A - from.A) * t);
    }

    /// <summary>Reads "#rrggbb" or "#rrggbbaa".</summary>
    public static bool TryParse(string text, out Color color)
    {
        // Rejected text leaves the result white.
        color = White;
        if (text.Length is not (7 or 9) || text[0] != '#' || !uint.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            return false;
        // Shifts the channels up to make room for the missing opacity and sets it to full: ff8000
        // becomes ff8000ff.
        if (text.Length == 7)
            bits = bits << 8 | 0xff;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 255) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }

    public override readonly string ToString()
    {
        return $"#{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}{Byte(A):x2}";

        // Without the clamp, a channel of 1.2 would give 306, printed as three digits (132), and
        // TryParse would reject the longer text.
        static int Byte(float value) => (int)MathF.Round(Math.Clamp(value, 0, 1) * 255);
    }
}
