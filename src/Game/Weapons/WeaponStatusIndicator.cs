namespace Game;

/// <summary>Shows on a weapon, or beside it, whether it can be fired now.</summary>
public sealed class WeaponStatusIndicator : Component
{
    public Weapon? weapon;
    public bool ignoreUnholster = true, ignoreCooldown = true;
    public Text? textIndicator;
    public string readyText = "", notReadyText = "", reloadText = "";
    public Graphic[] tintTargets = [];
    public Color readyColor = Color.White, notReadyColor = Color.White;
    public SceneObject? readyObject, notReadyObject;

    protected override void OnFrame()
    {
        if (!weapon)
            return;
        var isReady = !weapon.reloading && (ignoreUnholster || weapon.unholstered) && (ignoreCooldown || !weapon.CoolingDown());
        if (textIndicator)
            textIndicator.Value = weapon.reloading ? reloadText : isReady ? readyText : notReadyText;
        foreach (var graphic in tintTargets)
            graphic.Color = isReady ? readyColor : notReadyColor;
        if (readyObject)
            readyObject.SetActive(isReady);
        if (notReadyObject)
            notReadyObject.SetActive(!isReady);
    }
}
