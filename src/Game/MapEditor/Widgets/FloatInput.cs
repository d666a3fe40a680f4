namespace Game;

/// <summary>An input field for a number.</summary>
public sealed class FloatInput : Component
{
    public Text? description;
    public TextField? input;
    /// <summary>The least number allowed: it replaces a smaller one that is typed.</summary>
    public float least = float.MinValue;
    /// <summary>Raised only when the player has left the field with another number in it.</summary>
    public event Action<float>? onValueChanged;
    private string oldText = "";
    private float shown = float.NaN;

    public bool isFocused => input!.IsFocused;

    public void SetDescription(string text) => description!.Value = text;

    /// <summary>Shows a number. Costs nothing while it stays the same, since lists do this in each frame.</summary>
    public void SetValue(float value)
    {
        if (value != shown || input!.Value != oldText)
            input!.SetWithoutEvent(oldText = NumberText.Of(shown = value));
    }

    /// <summary>Leaves the field empty, for several things with different numbers.</summary>
    public void ShowNothing()
    {
        shown = float.NaN;
        input!.SetWithoutEvent(oldText = "");
    }

    public float GetValue() => ParseValue(input!.Value);
    public static float ParseValue(string text) => NumberText.Parse(text);

    protected override void OnCreated() => Widgets.Fill(this);
    protected override void OnStarted() => input!.Ended += EndEdit;

    private void EndEdit(string text)
    {
        if (text == oldText)
            return;
        var value = Math.Max(ParseValue(text), least);
        SetValue(value);
        onValueChanged?.Invoke(value);
    }
}
