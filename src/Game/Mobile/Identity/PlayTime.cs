using System.Globalization;

namespace Game;

/// <summary>Decides whether a minor may play now: for one hour in the evening of the days that the configuration lists.</summary>
public static class PlayTime
{
    private const int ADULT = 18, HOUR = 20;

    public static int AgeAt(DateTime birth, DateTime now) => now.Year - birth.Year - ((now.Month, now.Day).CompareTo((birth.Month, birth.Day)) < 0 ? 1 : 0);

    public static bool MayPlay(DateTime birth, DateTime now, IReadOnlyCollection<string> days) =>
        AgeAt(birth, now) >= ADULT || now.Hour == HOUR && days.Contains(now.ToString("MM-dd", CultureInfo.InvariantCulture));
}
