using System.Globalization;

namespace Game;

/// <summary>Numbers as a player types them: never with an exponent, so that what is shown reads back the same.</summary>
internal static class NumberText
{
    private const string plain = "0.##################################################";

    /// <summary>The shortest text that means exactly this number.</summary>
    public static string Of(float value)
    {
        var text = value.ToString(CultureInfo.InvariantCulture);
        return text.Contains('E') && decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var exact) ? exact.ToString(plain, CultureInfo.InvariantCulture) : text;
    }

    /// <summary>Takes digits, the first point and a leading minus; the rest counts as a slip of the finger.</summary>
    public static float Parse(string text)
    {
        var kept = "";
        foreach (var letter in text.Trim())
            if (char.IsAsciiDigit(letter) || letter == '.' && !kept.Contains('.') || letter == '-' && kept.Length == 0)
                kept += letter;
        return float.TryParse(kept, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : 0;
    }
}
