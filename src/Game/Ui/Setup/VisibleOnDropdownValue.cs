namespace Game;

/// <summary>Shows the graphic beside it only while a dropdown has a certain value.</summary>
public sealed class VisibleOnDropdownValue : Component
{
    public Dropdown? dropdown;
    public int value;
    private Graphic? graphic;

    protected override void OnCreated() => graphic = Get<Graphic>();

    protected override void OnFrame()
    {
        if (graphic && dropdown)
            graphic.Enabled = dropdown.Value == value;
    }
}
