namespace Game;

/// <summary>Takes the picture of the level from above that the minimap shows.</summary>
public static class MinimapCamera
{
    public static void Render() { }
}
