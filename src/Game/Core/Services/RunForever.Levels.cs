namespace Game;

/// <summary>A second kind of rank, by experience. Nothing in the game awards it: screens show the rank that kills lead to.</summary>
public sealed partial class RunForever
{
    private const string EXPERIENCE = "Exp";
    private const int FIRST = 50, LEVEL_1_END = 100, PER_LEVEL = 200;

    public static readonly string[] soldierRank =
    [
        "列兵1", "列兵2", "三等兵", "二等兵", "一等兵", "下士1", "下士2", "下士3", "中士1", "中士2", "中士3", "上士1", "上士2", "上士3", "军士长4",
        "军士长3", "军士长2", "军士长1", "少尉3", "少尉2", "少尉1", "中尉3", "中尉2", "中尉1", "上尉3", "上尉2", "上尉1", "将军", "大将军", "元帅",
    ];

    public static int GetExperience() => Preferences.Get(EXPERIENCE, FIRST);

    public static void SetExperience(int Exp_value)
    {
        Preferences.Set(EXPERIENCE, GetExperience() + Exp_value);
        Preferences.Save();
    }

    public static int GetLevel() => GetExperience() switch
    {
        < 0 => 0,
        < LEVEL_1_END => 1,
        var experience => Math.Min(2 + (experience - LEVEL_1_END) / PER_LEVEL, soldierRank.Length),
    };

    public static string GetLevelTitle() => GetLevel() is > 0 and var level ? $"等级{level}     {soldierRank[level - 1]}" : "";
}
