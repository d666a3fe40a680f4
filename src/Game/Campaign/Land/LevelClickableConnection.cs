namespace Game;

/// <summary>A way between two places.</summary>
public sealed class LevelClickableConnection
{
    public LevelClickable a = null!, b = null!;
    /// <summary>Whether the way is drawn; battalions march on it in any case.</summary>
    public bool isEnabled = true;
    [State] public SceneObject? indicator;

    public LevelClickableConnection() { }
    public LevelClickableConnection(LevelClickable a, LevelClickable b) => (this.a, this.b) = (a, b);

    public void UpdateIndicator()
    {
        indicator.Switch(isEnabled);
    }
}
