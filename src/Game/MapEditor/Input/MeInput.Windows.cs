namespace Game;

/// <summary>
/// Decides whether keys are meant for the map or for a window that lies over it. Windows leave much of the map in sight, so one can go on
/// working there while they are open.
/// </summary>
public sealed partial class MeInput
{
    private bool hasWindowOpened, isWindowMeant, isEscapeSpent, hasClosedTopmost;

    /// <summary>Gives the keys to a window that has just been opened.</summary>
    public void OnWindowOpened() => hasWindowOpened = true;

    private void ReadWindows()
    {
        bool hasWindow = MapEditor.instance!.GetEditorUI().TopWindow();
        // A window has the keys from its opening and from each click into it until the next click on the land, or into a list beside it.
        if (ClickInScene)
            isWindowMeant = false;
        else if (ClickOnUI && Pointers.Find(Input.MousePosition) is { IsAlive: true } clicked)
            isWindowMeant = clicked.GetInParents<WindowFrame>() || isWindowMeant && !clicked.GetInParents<SidebarBase>();
        isWindowMeant = hasWindow && (isWindowMeant || hasWindowOpened);
        hasWindowOpened = false;
        // Escape, when it closes a window or what lies over it, or leaves a text, does nothing else, however long it stays down.
        if (Input.IsPressedWhileTyping(CLOSE_WINDOW_KEY))
        {
            hasClosedTopmost = OpenScreens.CloseTopmost();
            isEscapeSpent = hasClosedTopmost || hasWindow || uiFocused || Input.IsTyping;
        }
    }
}
