namespace Game;

/// <summary>A text field with a label that says what it is for.</summary>
public sealed class InputWithText : Component
{
    public Text? description;
    public TextField? input;
    /// <summary>Raised each time the player changes the text, with every key.</summary>
    public event Action<string>? onTextChanged;
    public event Action<string>? onEndEdit;

    public bool isFocused => input!.IsFocused;

    public void SetDescription(string text) => description!.Value = text;
    public void SetText(string text) => input!.Value = text;
    public string GetText() => input!.Value;

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnStarted()
    {
        input!.Changed += text => onTextChanged?.Invoke(text);
        input.Ended += text => onEndEdit?.Invoke(text);
    }
}
