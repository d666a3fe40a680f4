namespace Game;

/// <summary>The flag that he stands at, and the squad that he leads.</summary>
public sealed partial class IngameUi
{
    public RawImage? flagIndicatorParent, flagIndicatorBackground, flagIndicator;
    public Text? squadText;
    private (int Members, string State) squadShown;

    public void ShowFlagIndicator() => flagIndicatorParent!.Object.SetActive(true);
    public void HideFlagIndicator() => flagIndicatorParent!.Object.SetActive(false);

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
        var now = (squad.members.Count, State: squad.shouldFollow ? "FOLLOWING" : squad.NoAiMemberHasPath() ? "HOLDING" : "MOVING");
        if (now == squadShown)
            return;
        squadShown = now;
        squadText.Value = SquadText(now.Count, now.State);
    }

    internal static string SquadText(int members, string state) => members == 1 ? "NO SQUAD" : $"SQUAD ({members - 1}): {state}";
}
