namespace Game;

/// <summary>What the player sees of himself during a match: health, rounds, hits, the flag he stands at.</summary>
public sealed class IngameUi : Component
{
    /// <summary>None outside a match; the static operations then do nothing.</summary>
    public static IngameUi? instance;

    protected override void OnCreated() => instance = this;

    /// <summary>The player's shot hit.</summary>
    public static void Hit() { }
    public static void SetVisibility(bool visible) { }

    public void Show() { }
    public void Hide() { }
    public void SetHealth(float health) { }
    public void SetAmmoText(int current, int spare) { }
    public void SetWeapon(Weapon? weapon) { }
    public void SetSightText(string text) { }
    public void ShowVignette(float intensity, float duration) { }
    public void ShowDamageIndicator(float angle, bool onlyBalanceDamage) { }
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
