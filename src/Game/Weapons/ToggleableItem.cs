namespace Game;

/// <summary>Equipment that is switched on and off instead of fired.</summary>
public class ToggleableItem : Weapon
{
    /// <summary>Active exactly while the item is on.</summary>
    public SceneObject? activatedObject;
    public float cooldown = 0.5f;
    public bool isToggledOn;

    public override bool IsToggleable() => true;

    public virtual void Toggle(bool ignoreCooldown)
    {
        if (isToggledOn)
            ToggleDisable();
        else
            ToggleEnable();
    }

    public virtual void ToggleEnable() => Switch(true);
    public virtual void ToggleDisable() => Switch(false);

    private void Switch(bool on)
    {
        isToggledOn = on;
        if (activatedObject)
            activatedObject.SetActive(on);
    }
}
