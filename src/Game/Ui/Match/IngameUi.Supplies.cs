namespace Game;

/// <summary>Tells the player about new bandages and rounds, and about the state of his vehicle.</summary>
public sealed partial class IngameUi
{
    private const float SIGN_RISE = 30, TEXT_TIME = 1, FLASH_TIME = 2;
    /// <summary>How many times the pattern of the bar for the vehicle's health is repeated at full health.</summary>
    private const float BAR_PARTS = 9;

    public SoundBank? healSounds, resupplySounds;
    public RawImage? resupplyHealthIndicator, resupplyAmmoIndicator, vehicleHealth, vehicleHealthBackground;
    public Text? ResupplyHPText, ResupplyAmmoText;
    private TimedAction resupplyHealthAction = new(1.5f), resupplyAmmoAction = new(1.5f);

    public void Heal() => ShowSupply(healSounds, ref resupplyHealthAction, ResupplyHPText!, nameof(ResupplyHPText));
    public void Resupply() => ShowSupply(resupplySounds, ref resupplyAmmoAction, ResupplyAmmoText!, nameof(ResupplyAmmoText));

    private void ShowSupply(SoundBank? sounds, ref TimedAction action, Text text, string name)
    {
        if (sounds)
            sounds.PlayRandom();
        action.Start();
        text.Enabled = true;
        Cancel(name);
        Schedule(name, () => text.Enabled = false, TEXT_TIME);
    }

    private void RaiseSupplySigns()
    {
        Raise(resupplyHealthIndicator!, resupplyHealthAction);
        Raise(resupplyAmmoIndicator!, resupplyAmmoAction);
    }

    private static void Raise(RawImage sign, in TimedAction action)
    {
        sign.Enabled = !action.TrueDone();
        if (!sign.Enabled)
            return;
        var r = action.Ratio();
        sign.RectTransform.AnchoredPosition = new Vector2(0, SIGN_RISE * r);
        sign.Color = Color.White with { A = Math.Clamp(2 - 2 * r, 0, 1) };
    }

    /// <summary>Shows the bar for the vehicle's health, filled to this share from 0 to 1.</summary>
    public void ShowVehicleBar(float amount, bool cancelCoroutine = true)
    {
        ShowBar(true, cancelCoroutine);
        SetVehicleBarAmount(amount);
    }

    public void HideVehicleBar(bool cancelCoroutine = true) => ShowBar(false, cancelCoroutine);

    public void SetVehicleBarAmount(float amount)
    {
        vehicleHealth!.RectTransform.AnchorMax = vehicleHealth.RectTransform.AnchorMax with { X = amount };
        vehicleHealth.UvRect = new Rect(0, 0, BAR_PARTS * amount, 1);
    }

    /// <summary>
    /// Shows the vehicle's bar for a moment, because the player repairs a vehicle from outside. In a vehicle he sees it all the time.
    /// </summary>
    public void FlashVehicleBar(float amount)
    {
        if (Player is { IsAlive: true, seat.IsAlive: true })
            return;
        ShowVehicleBar(amount, cancelCoroutine: true);
        Schedule(nameof(FlashVehicleBar), () => HideVehicleBar(cancelCoroutine: false), FLASH_TIME);
    }

    private void ShowBar(bool shown, bool endsFlash)
    {
        if (endsFlash)
            Cancel(nameof(FlashVehicleBar));
        vehicleHealth!.Enabled = vehicleHealthBackground!.Enabled = shown;
        vehicleHealthBackground.Object.SetActive(shown);
    }

    private void FollowVehicle()
    {
        if (Player is { IsAlive: true, seat: { IsAlive: true, vehicle: { IsAlive: true } vehicle } })
            SetVehicleBarAmount(vehicle.GetHealthRatio());
    }
}
