namespace Game;

/// <summary>
/// Knows which screens are open over the battle, the menu and the campaign's table, and in which order they lie in front of each other. The
/// front one receives the keys. This class decides whether a key is meant for the battle, what Escape closes, and what has to close when
/// something happens.
/// </summary>
public static class OpenScreens
{
    /// <summary>The screens, from back to front. Some stay in the list while they are closed, see <see cref="FrontScreen.IsShown"/>.</summary>
    private static readonly List<FrontScreen> screens = [];

    /// <summary>The screen that receives the player's keys; null while he looks at the battle itself.</summary>
    public static FrontScreen? Front
    {
        get
        {
            for (var i = screens.Count - 1; i >= 0; i--)
                if (screens[i].IsShown)
                    return screens[i];
            return null;
        }
    }

    /// <summary>Whether one of the screens makes the battle stand still.</summary>
    public static bool StopBattle => screens.Exists(static screen => screen.StopsBattle && screen.IsShown);

    internal static void Enter(FrontScreen screen)
    {
        var next = screens.FindIndex(other => other.Depth > screen.Depth);
        screens.Insert(next < 0 ? screens.Count : next, screen);
    }

    internal static void Leave(FrontScreen screen) => screens.Remove(screen);

    public static bool BattleHears(KestinInput.KeyBinds key)
    {
        var front = Front;
        return !front || front.Leaves(key);
    }

    /// <summary>Lays a table that is seen while its key is held over the screen that leaves it the key.</summary>
    internal static void BringToFront(Canvas table, int usualOrder)
    {
        var order = Front is { IsAlive: true } front ? Math.Max(usualOrder, front.Depth + 1) : usualOrder;
        if (table.SortingOrder != order)
            table.SortingOrder = order;
    }

    /// <summary>Takes one step back at Escape. False when no screen has a use for the key.</summary>
    public static bool StepBack()
    {
        if (CloseTopmost())
            return true;
        for (var i = screens.Count - 1; i >= 0; i--)
        {
            if (!screens[i].IsShown)
                continue;
            if (screens[i].MustBeAnswered)
                return true;
            if (!screens[i].StepBack())
                continue;
            ScreenSounds.PlayClose();
            return true;
        }
        return false;
    }

    /// <summary>
    /// Closes what lies in front of all screens: the scripts' console, or else the open list of a dropdown. False if there is neither. The
    /// console takes no keys, and the key that opens it is easily hit by mistake.
    /// </summary>
    internal static bool CloseTopmost()
    {
        if (ScriptConsole.instance is not { IsAlive: true } console || !console.IsVisible())
            return Dropdown.HideOpened();
        console.Hide();
        return true;
    }

    /// <summary>
    /// Closes the screens when the player dies, comes back to life or sees his match end: nothing that he was reading may cover that.
    /// </summary>
    public static void GiveWay(bool toDeath = false)
    {
        for (var i = screens.Count - 1; i >= 0; i--)
            if (!toDeath || !screens[i].StaysAtDeath)
                screens[i].GiveWay();
    }

    [ResetsStatics]
    private static void Reset() => screens.Clear();
}
