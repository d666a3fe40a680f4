namespace Game;

/// <summary>
/// A screen that has the player's keys while it is open and no other lies before it. Here it says what becomes of them, and when it goes by
/// itself; nobody needs to know it by name.
/// </summary>
public abstract class FrontScreen : Component
{
    /// <summary>What is drawn over other screens also comes before them.</summary>
    internal int Depth => Sheet.SortingOrder;
    protected virtual Canvas Sheet => GetInParents<Canvas>(includeInactive: true)!;

    /// <summary>The player has it before his eyes.</summary>
    public virtual bool IsShown => true;
    /// <summary>The battle stands still for it.</summary>
    public virtual bool StopsBattle => false;
    /// <summary>Escape neither closes it nor reaches what lies below.</summary>
    public virtual bool MustBeAnswered => false;
    /// <summary>The dead still need it.</summary>
    public virtual bool StaysAtDeath => false;

    /// <summary>Whether a key still means to the battle behind it what it usually means. Whoever can no longer look around has the pointer.</summary>
    public virtual bool Leaves(KestinInput.KeyBinds key) => false;

    /// <summary>Takes one step back, as Escape asks. False when there is none to take: then the key is for what lies below.</summary>
    public virtual bool StepBack() => false;

    /// <summary>Closes, because something begins that the player has to see.</summary>
    public virtual void GiveWay() { }

    protected override void OnEnabled() => OpenScreens.Enter(this);
    protected override void OnDisabled() => OpenScreens.Leave(this);
}
