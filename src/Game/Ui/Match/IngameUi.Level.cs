/*
 * Draws level, points and kills from totals kept in Progress and ActorManager, holding no copy of
 * its own. BeginLevel fills the display once, when the HUD is created; ShowProgress then redraws
 * it through ShowLevel for a gain of experience. AddKillNumber only passes points on to Progress
 * and draws nothing itself.
 */
namespace Game;

/// <summary>Shows the player's level, his points and the number of his kills on the HUD.</summary>
public sealed partial class IngameUi
{
    private const float KILL_SIGN_TIME = 2;

    public Text? killText, playerLevel, expNumber, levelExpText;
    public Image? expImage, playerLevelImage, playerHeadImage, killImage;
    /// <summary>The player's portrait on the blue side, then on the red one.</summary>
    public Sprite[] teamHeads = [];
    public FadingSign? levelSign;

    /// <summary>The numbers on the level display, worked out from the player's points.</summary>
    internal readonly record struct LevelDisplay(int Level, int Points, int Most, float Fill)
    {
        /// <summary>
        /// With 250 points and 100 per level this gives level 2, "500" of "1000" and a bar filled
        /// to 0.5. A perLevel of 0 would throw.
        /// </summary>
        public static LevelDisplay Of(int points, int perLevel) => new(points / perLevel, points % perLevel * 10, perLevel * 10, points % perLevel / (float)perLevel);
    }

    private void BeginLevel()
    {
        var team = GameManager.PlayerTeam();
        if (team >= 0 && team < teamHeads.Length)
            playerHeadImage!.Sprite = teamHeads[team];
        ShowLevel();
        killImage!.Enabled = false;
    }

    public void AddKillNumber(int points) => Progress.Gain(points);
    public void KillCount() => killText!.Value = (++Progress.Kills).ToString();

    private void ShowProgress(ExperienceGained gain)
    {
        if (Dice.Show.Value > 0.5f)
        {
            killImage!.Enabled = true;
            // Drops the pending hiding, so that the picture stays for the full time after the
            // latest gain.
            Cancel(nameof(killImage));
            Schedule(nameof(killImage), () => killImage.Enabled = false, KILL_SIGN_TIME);
        }
        levelSign!.Wake();
        ShowLevel();
    }

    private void ShowLevel()
    {
        killText!.Value = Progress.Kills.ToString();
        var now = LevelDisplay.Of(ActorManager.instance.killNumber, ActorManager.instance.levelExp);
        playerLevel!.Value = $"Lv.{now.Level}";
        expNumber!.Value = now.Points.ToString();
        levelExpText!.Value = $"/ {now.Most}";
        expImage!.FillAmount = now.Fill;
        ShowBadge();
    }

    private void ShowBadge()
    {
        if (ActorManager.instance is not { playerLevel: >= 1 and var level, militaryRankSprites: { Count: > 0 } badges })
            return;
        // Level 1 has the badge at index 0. From militaryRank.Count upwards the last badge is
        // shown, and the Min below covers a list with fewer badges than ranks.
        var rank = level < ActorManager.instance.militaryRank.Count ? level - 1 : badges.Count - 1;
        playerLevelImage!.Sprite = badges[Math.Min(rank, badges.Count - 1)];
    }
}
