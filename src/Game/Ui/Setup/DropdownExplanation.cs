namespace Game;

/// <summary>Seen only while one option of the dropdown that it lies in is chosen: says what that option means.</summary>
public sealed class DropdownExplanation : Component
{
    public int item;
    private Dropdown? dropdown;

    protected override void OnCreated()
    {
        dropdown = GetInParents<Dropdown>(includeInactive: true);
        if (!dropdown)
            return;
        dropdown.Changed += Show;
        Show(dropdown.Value);
    }

    private void Show(int value)
    {
        if (IsAlive)
            Object.SetActive(value == item);
    }
}
