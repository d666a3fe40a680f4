namespace Game;

/// <summary>His level and what he did for it.</summary>
public sealed partial class IngameUi
{
    internal const string KILL_COUNT = "KillCount";
    private const float KILL_SIGN_TIME = 2;

    public Text? killText, playerLevel, expNumber, levelExpText;
    public Image? expImage, playerLevelImage, playerHeadImage, killImage;
    /// <summary>Blue, then red.</summary>
    public Sprite[] teamHeads = [];
    public FadingSign? levelSign;
    private int levelExp = 60, killNumber, tempKillNumber;

    /// <summary>What the level display says of so many points.</summary>
    internal readonly record struct LevelDisplay(int Level, int Points, int Most, float Fill)
    {
        public static LevelDisplay Of(int points, int perLevel) => new(points / perLevel, points % perLevel * 10, perLevel * 10, points % perLevel / (float)perLevel);
    }

    private void BeginLevel()
    {
        var team = GameManager.PlayerTeam();
        if (team >= 0 && team < teamHeads.Length)
            playerHeadImage!.Sprite = teamHeads[team];
        if (ActorManager.instance)
            (levelExp, killNumber) = (ActorManager.instance.levelExp, ActorManager.instance.killNumber);
        ShowLevel();
        ShowBadge();
        killImage!.Enabled = false;
        killText!.Value = Preferences.Get(KILL_COUNT, 0).ToString();
    }

    /// <summary>Experience, for kills and for matches that are over.</summary>
    public void AddKillNumber(int points)
    {
        if (Dice.Show.Value > 0.5f)
        {
            killImage!.Enabled = true;
            Cancel(nameof(killImage));
            Schedule(nameof(killImage), () => killImage.Enabled = false, KILL_SIGN_TIME);
        }
        killNumber += points;
        levelSign!.Wake();
        ShowLevel();
        var registry = ActorManager.instance;
        (registry.killNumber, registry.playerLevel) = (killNumber, killNumber / levelExp);
        Preferences.Set("playerLevel", registry.playerLevel);
        Preferences.Set("killNumber", killNumber);
        ShowBadge();
    }

    /// <summary>One more enemy in this battle.</summary>
    public void KillCount()
    {
        tempKillNumber++;
        killText!.Value = tempKillNumber.ToString();
        Preferences.Set(KILL_COUNT, tempKillNumber);
    }

    private void ShowLevel()
    {
        var now = LevelDisplay.Of(killNumber, levelExp);
        playerLevel!.Value = $"Lv.{now.Level}";
        expNumber!.Value = now.Points.ToString();
        levelExpText!.Value = $"/ {now.Most}";
        expImage!.FillAmount = now.Fill;
    }

    private void ShowBadge()
    {
        if (!ActorManager.instance || ActorManager.instance is not { playerLevel: >= 1 and var level, militaryRankSprites: { Count: > 0 } badges })
            return;
        var rank = level < ActorManager.instance.militaryRank.Count ? level - 1 : badges.Count - 1;
        playerLevelImage!.Sprite = badges[Math.Min(rank, badges.Count - 1)];
    }
}
