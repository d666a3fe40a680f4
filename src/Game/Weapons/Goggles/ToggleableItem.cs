namespace Game;

/// <summary>Equipment that is switched on and off instead of being held and fired.</summary>
public class ToggleableItem : Weapon
{
    /// <summary>The object that is active while the item is on.</summary>
    public SceneObject? activatedObject;
    /// <summary>How many seconds must pass before the item can be switched again.</summary>
    public float cooldown = 0.5f;
    [State] public bool isToggledOn;
    protected TimedAction toggleAction = new(0);

    public override bool IsToggleable() => true;

    public virtual void Toggle(bool ignoreCooldown)
    {
        if (!ignoreCooldown && !toggleAction.TrueDone())
            return;
        toggleAction.StartLifetime(cooldown);
        if (isToggledOn)
            ToggleDisable();
        else
            ToggleEnable();
    }

    public virtual void ToggleEnable() => Switch(true);
    public virtual void ToggleDisable() => Switch(false);

    public override void Drop()
    {
        if (isToggledOn)
            ToggleDisable();
        base.Drop();
    }

    // The item is worn: it is never drawn, put away or seen in the hands.
    public override void Unholster() { }
    public override void Holster() { }
    public override void CullFpsObjects() { }

    protected void Switch(bool on)
    {
        isToggledOn = on;
        activatedObject.Switch(on);
    }
}
