namespace Game;

/// <summary>
/// A thing in the command room that lights up under the pointer and can be clicked, but only in views that name its group.
/// </summary>
public class CommandRoomClickable : Component
{
    public const int LAYER = 29;

    /// <summary>An object that is switched on while the pointer is over the thing: a lamp that shines on it, or a ring around it.</summary>
    public SceneObject? hoverActivate;
    public int clickableGroup;
    private List<Collider> colliders = [];
    private TimedAction hoverStayAction = new(0.6f);
    private bool userIsHovering, hoverStayEventConsumed;

    protected override void OnCreated()
    {
        hoverActivate.Switch(false);
        colliders = Object.GetAllInChildren<Collider>(includeInactive: true);
        foreach (var collider in colliders)
            collider.Object.Layer = LAYER;
    }

    protected override void OnStarted() => ClickableManager.RegisterClickable(this);

    protected override void OnFrame()
    {
        if (!userIsHovering || hoverStayEventConsumed || !hoverStayAction.TrueDone())
            return;
        hoverStayEventConsumed = true;
        OnHoverStay();
    }

    public void ActivateColliders() => Switch(true);
    public void DeactivateColliders() => Switch(false);

    private void Switch(bool on)
    {
        foreach (var collider in colliders)
            collider.Enabled = on;
    }

    public virtual void OnStartHover()
    {
        hoverActivate.Switch(true);
        (userIsHovering, hoverStayEventConsumed) = (true, false);
        hoverStayAction.Start();
    }

    public virtual void OnEndHover()
    {
        hoverActivate.Switch(false);
        userIsHovering = false;
    }

    public virtual void OnHoverStay() { }
    public virtual void OnClick() { }
    public virtual void OnRightClick() { }
}
