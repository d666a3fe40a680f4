namespace Game;

/// <summary>What the player sees of himself during a match: health, rounds, hits, the flag he stands at.</summary>
public sealed partial class IngameUi : Component
{
    /// <summary>None outside a match; the static operations then do nothing.</summary>
    public static IngameUi? instance;

    private Canvas canvas = null!;
    private bool forceHide;

    protected override void OnCreated()
    {
        instance = this;
        canvas = Get<Canvas>()!;
        Widgets.Fill(this);
        damageVignette!.Color = default;
        Hide();
    }

    public void Show() => canvas.Enabled = !forceHide;
    public void Hide() => canvas.Enabled = false;

    public static void SetVisibility(bool visible)
    {
        if (!instance)
            return;
        instance.forceHide = !visible;
        instance.canvas.Enabled = visible;
    }

    public static void ToggleVisibility()
    {
        if (instance)
            SetVisibility(instance.forceHide);
    }

    protected override void OnFrame()
    {
        ShowReload();
        if (!GameManager.gameOver && Input.IsPressed(KeyCode.End))
            ToggleVisibility();
    }

    protected override void OnLateFrame() => FadeBlows();

    public void Heal() { }
    public void Resupply() { }
    public void ShowVehicleBar(float amount, bool cancelCoroutine = true) { }
    public void HideVehicleBar(bool cancelCoroutine = true) { }
    public void FlashVehicleBar(float ratio) { }
    public void ShowFlagIndicator() { }
    public void HideFlagIndicator() { }
    public void SetFlagIndicator(float control, int owner, int pendingOwner) { }
    public void KillCount() { }
    public void AddKillNumber(int points) { }
    public void UpdateContinuousKill(bool beKilledByBomb) { }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
