namespace Game;

/// <summary>A way between two places.</summary>
public sealed class LevelClickableConnection
{
    public LevelClickable a = null!, b = null!;
    /// <summary>Whether the way is drawn; battalions march on it in any case.</summary>
    public bool isEnabled = true;

    public LevelClickableConnection() { }
    public LevelClickableConnection(LevelClickable a, LevelClickable b) => (this.a, this.b) = (a, b);
}
