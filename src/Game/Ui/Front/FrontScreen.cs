namespace Game;

/// <summary>
/// A screen that takes the player's keys while it is open and no other lies in front of it. Each one says here which keys it leaves to the
/// battle, what Escape does, and when it closes by itself. <see cref="OpenScreens"/> need not know any of them by name.
/// </summary>
public abstract class FrontScreen : Component
{
    /// <summary>The screen's place among those that are open: whatever is drawn over others also lies in front of them.</summary>
    internal int Depth => Sheet.SortingOrder;
    protected virtual Canvas Sheet => GetInParents<Canvas>(includeInactive: true)!;

    /// <summary>Whether the player sees this screen: an open one may still be hidden.</summary>
    public virtual bool IsShown => true;
    /// <summary>Whether the battle stands still while this screen is shown.</summary>
    public virtual bool StopsBattle => false;
    /// <summary>Whether the player has to answer: Escape neither closes this screen nor reaches what lies below.</summary>
    public virtual bool MustBeAnswered => false;
    /// <summary>Whether the screen stays open when the player dies.</summary>
    public virtual bool StaysAtDeath => false;

    /// <summary>
    /// Whether a key still does its usual work in the battle behind this screen. If the keys to look around do not,
    /// the player has the mouse pointer.
    /// </summary>
    public virtual bool Leaves(KestinInput.KeyBinds key) => false;

    /// <summary>Takes one step back, as Escape asks. False when there is none to take: then the screen below gets the key.</summary>
    public virtual bool StepBack() => false;

    /// <summary>Closes the screen, because something begins that the player has to see.</summary>
    public virtual void GiveWay() { }

    protected override void OnEnabled() => OpenScreens.Enter(this);
    protected override void OnDisabled() => OpenScreens.Leave(this);
}
