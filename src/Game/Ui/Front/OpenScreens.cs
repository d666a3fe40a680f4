namespace Game;

/// <summary>
/// The screens over the battle, the menu and the campaign's table, as they lie one before the other. The front one has the keys: whether a key
/// is meant for the battle, what Escape closes and what has to go when something happens is decided here.
/// </summary>
public static class OpenScreens
{
    /// <summary>The front one is the last. Some are only hidden while they are closed, see <see cref="FrontScreen.IsShown"/>.</summary>
    private static readonly List<FrontScreen> screens = [];

    /// <summary>The one that has the keys; none while the player looks at the battle itself.</summary>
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

    /// <summary>The battle stands still for one of them.</summary>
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

    /// <summary>One step back, at Escape. False when no screen has a use for the key.</summary>
    public static bool StepBack()
    {
        if (HideConsole())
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

    /// <summary>Hides the console. It lies before all others, takes no keys and comes by one that is easily hit.</summary>
    private static bool HideConsole()
    {
        if (ScriptConsole.instance is not { IsAlive: true } console || !console.IsVisible())
            return false;
        console.Hide();
        return true;
    }

    /// <summary>The player falls, lives again, or sees his match end: nothing that he was reading may lie before it.</summary>
    public static void GiveWay(bool toDeath = false)
    {
        for (var i = screens.Count - 1; i >= 0; i--)
            if (!toDeath || !screens[i].StaysAtDeath)
                screens[i].GiveWay();
    }

    [ResetsStatics]
    private static void Reset() => screens.Clear();
}
