namespace Game;

/// <summary>
/// Base of windows in which the player picks something. Whoever opens the window gets one answer; if it is closed without a choice, that is "cancel".
/// It also closes when the component that opened it is gone, such as the row of a thing that is no longer selected.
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
