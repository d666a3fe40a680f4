namespace Game;

/// <summary>
/// Tells the player something, asks him yes or no, or for a line of text. There is one box for all who ask: they wait for each other, and
/// each gets his own answer.
/// </summary>
public sealed class MessageUI : WindowBase
{
    public enum DialogResult { None, Ok, Cancel, Yes, No }
    public enum Buttons { Ok, YesNo }
    public delegate void Callback(MessageUI box);

    private sealed record Request(string Message, string Title, Buttons Buttons, string? Input, Callback? Answer);

    public Text? messageLabel;
    public TextField? inputField;
    public SceneObject? inputContainer;
    public Button? buttonOk, buttonYes, buttonNo;
    private readonly Queue<Request> waiting = [];
    private Request? asked;
    private DialogResult dialogResult;

    public static MessageUI GetInstance() => MessageUIAssistant.instance!.messageUI!;

    public static void ShowMessage(string message, string title, Callback? callback = null) => GetInstance().Ask(new(message, title, Buttons.Ok, null, callback));
    public static void ShowQuestion(string message, string title, Callback? callback = null) => GetInstance().Ask(new(message, title, Buttons.YesNo, null, callback));
    public static void ShowPrompt(string message, string title, string value, Callback? callback = null) => GetInstance().Ask(new(message, title, Buttons.Ok, value, callback));

    /// <summary>Shows an error message together with the exception's own text, so that the player can report it.</summary>
    public static void ShowFailure(string message, Exception failure)
    {
        Log.Error(failure.ToString());
        ShowMessage($"{message}\r\n\r\n{multiLangConst.GetValue("Error:")}\r\n{failure.GetType().Name}: {failure.Message}", "Error");
    }

    public static IEnumerator<Wait> ShowMessageRoutine(string message, string title)
    {
        var isClosed = false;
        ShowMessage(message, title, _ => isClosed = true);
        yield return Wait.Until(() => isClosed);
    }

    /// <summary>Asks the player a question, and waits until he has answered.</summary>
    /// <param name="answer">Gets what the player chose.</param>
    public static IEnumerator<Wait> ShowQuestionRoutine(string message, string title, Action<DialogResult> answer)
    {
        DialogResult? result = null;
        ShowQuestion(message, title, box => result = box.GetDialogResult());
        yield return Wait.Until(() => result is not null);
        answer(result!.Value);
    }

    public DialogResult GetDialogResult() => dialogResult;
    public string GetInputText() => inputField!.Value;

    public void Close(DialogResult result)
    {
        dialogResult = result;
        Hide();
    }

    protected override void OnInitialize()
    {
        buttonOk!.Clicked += () => Close(DialogResult.Ok);
        buttonYes!.Clicked += () => Close(DialogResult.Yes);
        buttonNo!.Clicked += () => Close(DialogResult.No);
        inputField!.Ended += _ =>
        {
            if (Enter.WasPressed)
                Close(DialogResult.Ok);
        };
    }

    /// <summary>
    /// Passes the answer on before the box is cleared. If the receiver asks another question at once, that one waits for the next frame.
    /// </summary>
    protected override void OnHide()
    {
        var answered = asked;
        answered?.Answer?.Invoke(this);
        asked = null;
        dialogResult = DialogResult.None;
        inputField!.SetWithoutEvent("");
    }

    protected override void OnCreated() => Widgets.Fill(this);

    private void Ask(Request request)
    {
        waiting.Enqueue(request);
        if (asked is null)
            ShowNext();
        else if (waiting.Count == 1)
            MessageUIAssistant.instance!.Run(ShowRest());
    }

    private IEnumerator<Wait> ShowRest()
    {
        while (waiting.Count > 0)
        {
            yield return Wait.Until(() => asked is null);
            ShowNext();
        }
    }

    private void ShowNext()
    {
        if (!waiting.TryDequeue(out asked))
            return;
        dialogResult = DialogResult.None;
        SetTitle(Letters.Capitals(multiLangConst.GetValue(asked.Title)));
        messageLabel!.Value = multiLangConst.GetParagraphs(asked.Message);
        buttonOk!.Object.SetActive(asked.Buttons == Buttons.Ok);
        buttonYes!.Object.SetActive(asked.Buttons == Buttons.YesNo);
        buttonNo!.Object.SetActive(asked.Buttons == Buttons.YesNo);
        inputContainer!.SetActive(asked.Input is not null);
        inputField!.SetWithoutEvent(asked.Input ?? "");
        Show();
        if (asked.Input is not null)
            inputField.Select();
    }
}
