namespace Game;

/// <summary>
/// Counts the kills that the player makes in quick succession. The first, second, fourth, sixth and so on are shown with a banner and a short
/// piece of music.
/// </summary>
public sealed partial class IngameUi
{
    private const float STREAK_TIME = 10, BANNER_TIME = 1.75f;
    private const int BOMB_NAME = 9, BOMB_TRACK = 6;

    private static readonly Phrase[] killNames =
    [
        new("一杀", "FRIST BLOOD"), new("一箭双雕", "DOUBLE KILL"), new("火力全开", "TRIPLE KILL"), new("无人能挡", "PENTA KILL"), new("疯狂杀戮", "KILLING SPREE"),
        new("超神杀戮", "GOOLIKE"), new("主宰游戏", "OOMINATE"), new("竞技大师", "DOMINATING"), new("暴走", "RAMPAGE"), new("爆破大师", "UNSTOPPOOABLE"),
    ];
    public readonly string[] KillNameCN = [.. killNames.Select(static name => name.cn)], KillNameEN = [.. killNames.Select(static name => name.en)];

    /// <summary>A picture for each step of a streak. There must not be more pictures than steps have names.</summary>
    public Sprite[] continuousKillIcons = [];
    public Sprite? BombIcon;
    public Image? FixedKillImage, FixedDiKillImage;
    public CanvasGroup? killCanvaGroup;
    public Text? KillName;
    private int cKNumber;

    /// <summary>
    /// What a kill sets off: the step of the streak whose name and picture are shown, and the number of a track of music. −1 means none.
    /// </summary>
    internal readonly record struct StreakStep(int Step, int Track)
    {
        /// <summary>Works out what the next kill of a streak sets off.</summary>
        /// <param name="before">Kills of the streak before the next one.</param>
        /// <param name="icons">How many steps have a picture of their own; later kills show the last of them.</param>
        public static StreakStep Of(int before, int icons)
        {
            if (before > 0 && before % 2 == 0)
                return new(-1, -1);
            var step = (before + 1) / 2;
            return step < icons
                ? new(step, before switch { <= 6 => 0, 7 => 1, 9 => 3, 11 => 4, 13 => 5, 15 => 6, _ => -1 })
                : new(icons - 1, icons switch { <= 4 => 0, 5 => 1, 6 => 3, 7 => 4, 8 => 5, 9 => 6, _ => -1 });
        }
    }

    private void BeginStreak()
    {
        FixedKillImage!.Enabled = FixedDiKillImage!.Enabled = false;
        killCanvaGroup!.Alpha = 0;
    }

    /// <summary>Counts another kill of the player, and shows it.</summary>
    public void UpdateContinuousKill(bool beKilledByBomb)
    {
        Cancel(nameof(EndStreak));
        if (beKilledByBomb)
            ShowBanner(BombIcon, BOMB_NAME, BOMB_TRACK);
        var shown = StreakStep.Of(cKNumber++, continuousKillIcons.Length);
        if (shown.Step < 0)
            return;
        ShowBanner(continuousKillIcons[shown.Step], shown.Step, shown.Track);
        Schedule(nameof(EndStreak), EndStreak, STREAK_TIME);
    }

    private void ShowBanner(Sprite? icon, int name, int track)
    {
        killCanvaGroup!.Alpha = 1;
        if (icon is not null)
            AddIcon(icon);
        KillName!.Value = killNames[name];
        if (track >= 0)
            MusicCollider.ChangeBgm(MusicPlayer.Streak, track);
        Cancel(nameof(HideBanner));
        Schedule(nameof(HideBanner), HideBanner, BANNER_TIME);
    }

    private void HideBanner() => killCanvaGroup!.Alpha = 0;

    private void EndStreak()
    {
        cKNumber = 0;
        ClearIcon();
    }

    /// <summary>Shows the icon of a kill, which pops up anew each time.</summary>
    public void AddIcon(Sprite sprite)
    {
        FixedKillImage!.Sprite = sprite;
        FixedKillImage.Enabled = true;
        FixedKillImage.Object.SetActive(false);
        FixedKillImage.Object.SetActive(true);
    }

    public void AddDiIcon(Sprite sprite)
    {
        FixedDiKillImage!.Sprite = sprite;
        FixedDiKillImage.Enabled = true;
    }

    public void ClearIcon() => FixedKillImage!.Enabled = false;
}
