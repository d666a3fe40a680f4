namespace Game;

/// <summary>Asks before work is lost.</summary>
internal static class UnsavedChanges
{
    public const string Question = "Are you sure? Any changes are lost.";

    /// <summary>Goes on at once when everything is saved, else only after a yes.</summary>
    public static void AskBefore(Action leave)
    {
        if (!MapEditor.IsAvailable() || !MapEditor.instance.HasUnsavedChanges)
            leave();
        else
            MessageUI.ShowQuestion(Question, "Unsaved changes", box =>
            {
                if (box.GetDialogResult() == MessageUI.DialogResult.Yes)
                    leave();
            });
    }
}
