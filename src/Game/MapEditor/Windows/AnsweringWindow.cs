namespace Game;

/// <summary>
/// A window in which something is picked: whoever opens it gets one answer. Closed by its frame or a key, it counts as cancelled. It closes
/// by itself when the asker is gone, like the row of a thing that is no longer selected.
/// </summary>
public abstract class AnsweringWindow : WindowBase
{
    public enum DialogResult { Ok, Cancel }

    private DialogResult dialogResult;
    private Component? asker;
    private Action<DialogResult>? onClose;

    public DialogResult GetDialogResult() => dialogResult;
    public void SetCallback(Component asker, Action<DialogResult> onClose) => (this.asker, this.onClose) = (asker, onClose);

    protected void Close(DialogResult result)
    {
        dialogResult = result;
        Hide();
    }

    protected override void OnShow() => dialogResult = DialogResult.Cancel;

    protected override void OnHide()
    {
        var answer = onClose;
        onClose = null;
        if (asker)
            answer?.Invoke(dialogResult);
    }

    protected override void OnFrame()
    {
        if (onClose is not null && !asker)
            Hide();
    }
}
