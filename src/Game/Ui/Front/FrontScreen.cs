namespace Game;

/// <summary>
/// Base of the screens that take the player's keys while they are open. Each one decides which keys still work in the battle behind it,
/// what Escape does, and when it closes by itself. <see cref="OpenScreens"/> finds the screen in front, which has the keys.
/// </summary>
public abstract class FrontScreen : Component
{
    /// <summary>The screen's place in the order in which open screens are drawn: those with a higher number lie in front.</summary>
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
    /// Whether this key still works in the battle while the screen is in front. If the keys to look around do not work, the mouse moves a
    /// pointer instead.
    /// </summary>
    public virtual bool Leaves(KestinInput.KeyBinds key) => false;

    /// <summary>Takes one step back, as Escape asks. False when there is none to take: then the screen below gets the key.</summary>
    public virtual bool StepBack() => false;

    /// <summary>Called when the player has to see something else: a screen that would hide it closes itself.</summary>
    public virtual void GiveWay() { }

    protected override void OnEnabled() => OpenScreens.Enter(this);
    protected override void OnDisabled() => OpenScreens.Leave(this);
}
