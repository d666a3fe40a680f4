namespace Game;

/// <summary>A dropdown list with a label beside it.</summary>
public sealed class DropdownWithText : Component
{
    public Text? description;
    public Dropdown? dropdown;
    public event Action<int>? onSelectedIndexChanged;
    public event Action<string>? onSelectedValueChanged;

    public void SetDescription(string text) => description!.Value = text;

    public void SetOptions(IEnumerable<string> options)
    {
        dropdown!.Options = [.. options];
        dropdown.RefreshShownValue();
    }

    public int GetSelectedIndex() => dropdown!.Value;
    public void SetSelectedIndex(int index) => dropdown!.SetWithoutEvent(index);
    public string GetSelectedValue() => dropdown!.Options.ElementAtOrDefault(dropdown.Value) ?? "";

    /// <summary>Selects an option by its text. If there is no such option, nothing is shown.</summary>
    public void SetSelectedValue(string value) => SetSelectedIndex(dropdown!.Options.IndexOf(value));

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnStarted() => dropdown!.Changed += index =>
    {
        onSelectedIndexChanged?.Invoke(index);
        onSelectedValueChanged?.Invoke(GetSelectedValue());
    };
}
