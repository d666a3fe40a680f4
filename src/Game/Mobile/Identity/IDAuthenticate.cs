using System.Globalization;

namespace Game;

/// <summary>Checks whether a name and an 18-digit identity number can be real, by the rules of GB 11643. Neither ever gets into a log.</summary>
public static class IDAuthenticate
{
    private const int LENGTH = 18, REGION = 6, BIRTH = 8;
    private const string address = "11x22x35x44x53x12x23x36x45x54x13x31x37x46x61x14x32x41x50x62x15x33x42x51x63x21x34x43x52x64x65x71x81x82x91";
    private const string m_VerificationCode = "10x98765432";
    private static readonly int[] m_WeightGroup = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

    public static bool CheckName(string name) => name.All(static letter => letter is >= '\u4e00' and <= '\u9fa5');

    public static bool CheckIDCard18(string? id)
    {
        if (id?.Length != LENGTH || !id[..^1].All(char.IsAsciiDigit) || id[0] == '0' || !address.Contains(id[..2]))
            return false;
        var sum = 0;
        for (var i = 0; i < m_WeightGroup.Length; i++)
            sum += (id[i] - '0') * m_WeightGroup[i];
        return BirthOf(id) is { } birth && Clock.Now.Year > birth.Year && char.ToLowerInvariant(id[^1]) == m_VerificationCode[sum % 11];
    }

    /// <summary>The day of birth in an identity number, even in what <see cref="Mask"/> has left of it. Null when it cannot be read.</summary>
    public static DateTime? BirthOf(string id) => id.Length == LENGTH
        && DateTime.TryParseExact(id.Substring(REGION, BIRTH), "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var birth) ? birth : null;

    /// <summary>Sets all digits of an identity number to 0 but the day of birth, by which nobody can be recognised. Only this is stored.</summary>
    public static string Mask(string id) => new string('0', REGION) + id.Substring(REGION, BIRTH) + "0000";
}
