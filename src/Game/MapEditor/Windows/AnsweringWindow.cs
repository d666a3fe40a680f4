namespace Game;

/// <summary>A window in which something is picked: whoever opens it gets one answer. Closed by its frame or a key, it counts as cancelled.</summary>
public abstract class AnsweringWindow : WindowBase
{
    public enum DialogResult { Ok, Cancel }

    private DialogResult dialogResult;
    private Action<DialogResult>? onClose;

    public DialogResult GetDialogResult() => dialogResult;
    public void SetCallback(Action<DialogResult>? onClose) => this.onClose = onClose;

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
        answer?.Invoke(dialogResult);
    }
}
