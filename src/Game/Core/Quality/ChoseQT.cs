namespace Game;

/// <summary>
/// A window in the first match that recommends a graphics quality for this machine. The match waits until the player has chosen, and restarts if
/// the choice changes the scenery.
/// </summary>
public sealed class ChoseQT : Component
{
    private static readonly Phrase[] texts =
        [new("推薦使用簡單模式", "Simple mode is recommended"), new("推薦使用標準模式", "Standard mode is recommended"), new("推薦使用超級模式", "Super mode is recommended")];

    public static ChoseQT? instance;

    public Text? Tips;
    public Button? LowBtn, MidBtn, HighBtn, CloseBtn;
    public SceneObject? Tip1, Tip2, Tip3;

    /// <summary>Opens the window with a recommended quality.</summary>
    /// <param name="Tip">The quality: 0, 1 or 2, as in the options.</param>
    public static void ShowTip(int Tip)
    {
        if (!instance)
            Content.Load<Template>("screens/quality")?.Make();
        if (!instance)
            return;
        instance.Tips!.Value = texts[Tip];
        foreach (var (level, badge) in new[] { instance.Tip1, instance.Tip2, instance.Tip3 }.Index())
            badge!.SetActive(level == Tip);
    }

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        CloseBtn!.Clicked += Close;
        LowBtn!.Clicked += () => Choose(0);
        MidBtn!.Clicked += () => Choose(1);
        HighBtn!.Clicked += () => Choose(2);
    }

    private void Close() => Object.DestroyNow();

    private void Choose(int level)
    {
        Close();
        Options.dropdowns[OptionDropdown.Id.Quality] = level;
        Options.Save();
        // Scenery is made when a battle begins, so this one begins anew. Not for the middle level, at which most first battles are played,
        // and not when the battle is decided: nobody wants to fight again for what he has won. Then the scenery changes with the next
        // battle.
        if (level != 1 && !GameManager.HasWinner)
            GameManager.RestartLevel();
    }
}
