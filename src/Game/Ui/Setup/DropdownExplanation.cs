namespace Game;

/// <summary>Explains one option of the dropdown that contains it. It is only visible while that option is chosen.</summary>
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
