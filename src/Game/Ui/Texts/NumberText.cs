using System.Globalization;

namespace Game;

/// <summary>Numbers as a player types them: never with an exponent, so that what is shown reads back the same.</summary>
internal static class NumberText
{
    private const string PLAIN = "0.##################################################";

    /// <summary>The shortest text that means exactly this number, or its text in a given format. "-0" becomes "0".</summary>
    public static string Of(float value, string form = "")
    {
        var text = value.ToString(form, CultureInfo.InvariantCulture);
        if (text.Contains('E') && decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var exact))
            text = exact.ToString(PLAIN, CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAnyInRange('1', '9') ? text : text.TrimStart('-');
    }

    /// <summary>Reads digits, the first point and a leading minus. Everything else is ignored as a typing error.</summary>
    public static float Parse(string text)
    {
        var kept = "";
        foreach (var letter in WithPoint(text).Trim())
            if (char.IsAsciiDigit(letter) || letter == '.' && !kept.Contains('.') || letter == '-' && kept.Length == 0)
                kept += letter;
        return float.TryParse(kept, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : 0;
    }

    /// <summary>Turns a single comma into a decimal point: much of the world writes so, and has no other key for it beside its digits.</summary>
    public static string WithPoint(string typed) => typed.Count(',') == 1 && !typed.Contains('.') ? typed.Replace(',', '.') : typed;
}
