namespace Game;

/// <summary>Asks the player before his work is lost.</summary>
internal static class UnsavedChanges
{
    public const string QUESTION = "Are you sure? Any changes are lost.";

    /// <summary>
    /// Asks the player whether his changes may be lost when he closes the window. Returns true if the window has to stay open until he has
    /// answered.
    /// </summary>
    public static bool HoldWindow()
    {
        // Leaving the field makes a text count that is just being typed.
        Pointers.Selected = null;
        if (!MapEditor.IsAvailable() || !MapEditor.instance.HasUnsavedChanges)
            return false;
        if (!MessageUI.GetInstance().IsVisible())
            AskBefore(Window.CloseUnasked);
        return true;
    }

    /// <summary>Leaves at once when everything is saved, else only after a yes.</summary>
    public static void AskBefore(Action leave)
    {
        if (!MapEditor.IsAvailable() || !MapEditor.instance.HasUnsavedChanges)
            leave();
        else
            MessageUI.ShowQuestion(QUESTION, "Unsaved changes", box =>
            {
                if (box.GetDialogResult() == MessageUI.DialogResult.Yes)
                    leave();
            });
    }
}
