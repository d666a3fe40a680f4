namespace Game;

/// <summary>A link between two neighbouring places of the campaign's map, along which battalions march.</summary>
public sealed class LevelClickableConnection
{
    public LevelClickable a = null!, b = null!;
    /// <summary>Whether the link is drawn as a road; battalions march along it in any case.</summary>
    public bool isEnabled = true;
    [State] public SceneObject? indicator;

    public LevelClickableConnection() { }
    public LevelClickableConnection(LevelClickable a, LevelClickable b) => (this.a, this.b) = (a, b);

    public void UpdateIndicator()
    {
        indicator.Switch(isEnabled);
    }
}
