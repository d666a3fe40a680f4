namespace Game;

/// <summary>
/// Hides the part of a weapon that leaves with a shot, such as a rocket, until the next one is loaded. It stands beside the renderer of that
/// part.
/// </summary>
[ForAuthors("Weapons")]
public sealed class HideOnFire : Component
{
    /// <summary>Seconds for which the part is hidden at least.</summary>
    public float hideTime = 1;
    public Weapon? weapon;
    private Renderer? renderer;
    private TimedAction hideAction;
    private bool hasLeft;

    protected override void OnStarted()
    {
        renderer = Get<Renderer>();
        if (!weapon || !renderer)
        {
            Enabled = false;
            return;
        }
        hideAction = new TimedAction(hideTime);
        weapon.onFire += Hide;
    }

    protected override void OnFrame()
    {
        if (!hasLeft)
            return;
        hasLeft = !hideAction.TrueDone() || !weapon!.HasAnyAmmo();
        renderer!.Enabled = !hasLeft && !weapon!.isHidden;      // the whole weapon may have been put away and shown again meanwhile
    }

    protected override void OnDestroyed()
    {
        if (weapon)
            weapon.onFire -= Hide;
    }

    private void Hide()
    {
        hideAction.Start();
        hasLeft = true;
        renderer!.Enabled = false;
    }
}
