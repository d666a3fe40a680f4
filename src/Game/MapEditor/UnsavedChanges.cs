namespace Game;

/// <summary>Asks the player before unsaved changes are lost.</summary>
internal static class UnsavedChanges
{
    public const string QUESTION = "Are you sure? Any changes are lost.";

    /// <summary>
    /// Called when the player closes the window. If there are unsaved changes, asks whether they may be lost, and returns true to keep the window
    /// open until he has answered.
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

    /// <summary>Leaves the map: at once if everything is saved, else only after the player has agreed to lose his changes.</summary>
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
