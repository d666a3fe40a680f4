namespace Game;

/// <summary>Who fights whom: how many soldiers each side has, and what they wear.</summary>
public sealed partial class InstantActionMaps
{
    private const float SNAP_TO_EVEN = 0.04f;
    private const int BATTALIONS = 3;

    public Slider? balanceSlider;
    /// <summary>The slider's knob: white when the sides are even, else the colour of the stronger one.</summary>
    public Image? balanceSliderImage;
    public Text? balanceText;
    public Dropdown? blueSkinDropdown, redSkinDropdown;
    /// <summary>The row that offers clothes; there is nothing to choose before a pack has brought some.</summary>
    public SceneObject? skins;

    private bool ignoreSkinDropdownCallbacks;

    /// <summary>The two lists of clothes, by team.</summary>
    public Dropdown[] skinDropdowns => [blueSkinDropdown!, redSkinDropdown!];

    public void BotNumberChanged(string text) => ShowBalance();

    /// <summary>Colours the slider's knob after the stronger side. Close to the middle the slider snaps to an even balance.</summary>
    /// <param name="balance">The red side's share, 0 to 1.</param>
    public void UpdateBalanceKnob(float balance)
    {
        if (balance != 0.5f && MathF.Abs(balance - 0.5f) <= SNAP_TO_EVEN)
        {
            balanceSlider!.Value = 0.5f;    // this calls the method again
            return;
        }
        if (balanceSliderImage)
            balanceSliderImage.Color = Color.Lerp(Color.White, ColorScheme.SignColor(balance < 0.5f ? 0 : 1), MathF.Abs(2 * balance - 1));
        ShowBalance();
    }

    /// <summary>
    /// Works out how many battalions each side begins with, in modes that count them. The preview shows as many soldiers.
    /// </summary>
    public static void BalanceToBattalionCount(float balance, out int blueCount, out int redCount) =>
        (blueCount, redCount) = ((int)MathF.Ceiling((1 - balance) * 2 * BATTALIONS), (int)MathF.Ceiling(2 * balance * BATTALIONS));

    public void SetupSkinList()
    {
        NameSkins();
        UpdateSkinDropdowns();
    }

    public void OnSkinDropdownChanged(int option)
    {
        if (ignoreSkinDropdownCallbacks)
            return;
        for (var team = 1; team >= 0; team--)
            GameManager.instance.teamInfo.team[team].skin = ModManager.instance.actorSkins.ElementAtOrDefault(skinDropdowns[team].Value - 1);
        GamePreview.UpdatePreview();
    }

    public void UpdateSkinDropdowns()
    {
        ignoreSkinDropdownCallbacks = true;
        for (var team = 0; team < 2; team++)
            skinDropdowns[team].Value = GameManager.instance.teamInfo.team[team].skin is { } skin ? ModManager.instance.actorSkins.IndexOf(skin) + 1 : 0;
        ignoreSkinDropdownCallbacks = false;
    }

    private void NameSkins()
    {
        skins!.SetActive(ModManager.instance.actorSkins.Count > 0);
        foreach (var dropdown in skinDropdowns)
        {
            dropdown.Options = [GameManager.Localized("默认", "Default"), .. ModManager.instance.actorSkins.Select(skin => skin.name)];
            dropdown.RefreshShownValue();
        }
    }

    private void ShowBalance()
    {
        BalanceToBattalionCount(balanceSlider!.Value, out var blue, out var red);
        if (GamePreview.instance)
            GamePreview.instance.UpdateTeamVisibility(blue, red);
        if (!balanceText)
            return;
        if (gameModes[gameModeDropdown!.Value] == GameModeType.SpecOps)
        {
            var squad = SpecOpsMode.SquadSize(teamDropdown!.Value == 1 ? red : blue);
            balanceText.Value = GameManager.Localized($"小队 {squad} 人", $"Squad of {squad}");
            return;
        }
        var ofRed = (int)MathF.Round(balanceSlider.Value * BotNumber);
        // The player goes into battle even if the slider leaves his side nobody.
        var blueSoldiers = Math.Max(BotNumber - ofRed, PlayerTeam == 0 ? 1 : 0);
        var redSoldiers = Math.Max(ofRed, PlayerTeam == 1 ? 1 : 0);
        balanceText.Value = $"{ColorScheme.RichTextColorTagOfTeam(0)}{blueSoldiers}</color> : {ColorScheme.RichTextColorTagOfTeam(1)}{redSoldiers}</color>";
    }

    /// <summary>Suggests a number of soldiers for the shipped maps that suits this machine's quality level.</summary>
    private void SuggestBots()
    {
        foreach (var entry in officialEntries)
            entry.suggestedBots = ActorManager.UsualActorCount;
        MapChanged(sTeam);
    }
}
