namespace Game;

/// <summary>The list of screen resolutions on the options screen.</summary>
public sealed class OptionResolution : Component
{
    public Dropdown? uiElement;
    private readonly List<(int Width, int Height)> resolutions = [];

    protected override void OnCreated()
    {
        uiElement = GetInChildren<Dropdown>(includeInactive: true)!;
        resolutions.AddRange(Display.Resolutions);
        if (!resolutions.Contains(Options.Resolution))
            resolutions.Add(Options.Resolution);
        uiElement.ClearOptions();
        uiElement.AddOptions(resolutions.ConvertAll(size => $"{size.Width} x {size.Height}"));
        uiElement.SetWithoutEvent(resolutions.IndexOf(Options.Resolution));
        uiElement.Changed += Choose;
        uiElement.PickedAgain += Choose;        // the player may have pulled the window to another size since
    }

    private void Choose(int index) => Options.Resolution = resolutions[index];
}
