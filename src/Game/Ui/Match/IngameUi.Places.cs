namespace Game;

/// <summary>Shows the state of the flag that the player stands at, and the squad that he leads.</summary>
public sealed partial class IngameUi
{
    public RawImage? flagIndicatorParent, flagIndicatorBackground, flagIndicator;
    public Text? squadText, placeName, placeState;
    /// <summary>The sign in the HUD that shows the squad for a while when something has changed in it.</summary>
    public FadingSign? squadSign;
    private FadingSign flagSign = null!;
    public Image? placeBar;
    private (int Members, string State) squadShown;
    private (SpawnPoint? Point, float Amount, bool Rises) lastPlace;

    public void ShowFlagIndicator() => flagIndicatorParent!.Object.SetActive(true);
    public void HideFlagIndicator() => flagIndicatorParent!.Object.SetActive(false);

    /// <summary>Shows the state of the flag at the point where the player is.</summary>
    /// <param name="amount">0 to 1: how far the flag is up, in the colour of whoever pulls it.</param>
    public void SetFlagIndicator(float amount, int owner, int pendingOwner)
    {
        flagIndicatorBackground!.Transform.Children[0].Object.SetActive(amount != 1);
        if (!flagIndicatorParent!.Object.IsActive)
            return;
        flagIndicatorBackground.RectTransform.AnchorMax = flagIndicatorBackground.RectTransform.AnchorMax with { Y = amount };
        flagIndicatorBackground.UvRect = new Rect(0, 0, 1, amount);
        flagIndicatorBackground.Color = ColorScheme.SignColor(pendingOwner);
        flagIndicator!.Color = ColorScheme.SignColor(owner);
    }

    private void ShowSquad()
    {
        var squad = FpsActorController.instance ? FpsActorController.instance.playerSquad : null;
        squadText!.Object.SetActive(squad is not null);
        if (squad is null)
            return;
        var now = (squad.members.Count, State: squad.shouldFollow ? GameManager.Localized("跟随", "FOLLOWING")
            : squad.NoAiMemberHasPath() ? GameManager.Localized("待命", "HOLDING") : GameManager.Localized("行进", "MOVING"));
        if (now == squadShown)
            return;
        squadShown = now;
        squadText.Value = SquadText(now.Count, now.State);
        if (now.Count > 1)
            squadSign!.Wake();
    }

    /// <summary>Shows the state of the flag at the point where the player is. Points that cannot be captured are left out.</summary>
    private void ShowPlace()
    {
        var point = Player && !Player.dead ? Player.GetCurrentCapturePoint() : null;
        if (!point || !point.canCapture || !flagIndicatorParent!.Object.IsActive)
            return;
        if (lastPlace.Point != point)
            lastPlace = (point, point.control, true);
        else if (lastPlace.Amount != point.control)
            lastPlace = (point, point.control, point.control > lastPlace.Amount);
        var isOwn = point.pendingOwner == Player!.team;
        var isHeld = isOwn && point is { control: 1 } && point.owner == Player.team;
        var (chinese, english) = point.isFoughtOver ? ("双方都在这里", "Both sides are here")
            : isHeld ? ("已占领", "Held") : isOwn ? lastPlace.Rises ? ("正在占领", "Taking it") : ("正在失去", "Losing it")
            : lastPlace.Rises ? ("正在失去", "Losing it") : ("正在降下敌旗", "Lowering their flag");
        placeState!.Value = GameManager.Localized(chinese, english);
        placeState.Color = Styles.Color(point.isFoughtOver ? "accent" : "text");
        placeName!.Value = FlagArrow.NameOf(point);
        placeBar!.FillAmount = point.control;
        placeBar.Color = ColorScheme.SignColor(point.pendingOwner);
        if (!isHeld || point.isFoughtOver)
            flagSign.Wake();
    }

    internal static string SquadText(int members, string state) => members == 1 ? GameManager.Localized("没有小队", "NO SQUAD")
        : GameManager.Localized($"小队（{members - 1}）：{state}", $"SQUAD ({members - 1}): {state}");
}
