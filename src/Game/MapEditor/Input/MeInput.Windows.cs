namespace Game;

/// <summary>
/// Whether keys are meant for the map or for a window that lies over it. Windows leave much of the map in sight, so one can go on working
/// there while they are open.
/// </summary>
public sealed partial class MeInput
{
    private bool hasWindowOpened, isWindowMeant, isEscapeSpent;

    /// <summary>Who opens a window looks at it.</summary>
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
        // The press that closes a window or a list, or leaves a text, does no more, however long the key stays down.
        if (Input.IsPressedWhileTyping(CLOSE_WINDOW_KEY))
            isEscapeSpent = Dropdown.HideOpened() || hasWindow || uiFocused || Input.IsTyping;
    }
}
