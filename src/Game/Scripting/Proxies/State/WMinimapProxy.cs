namespace Game;

[Proxy("Minimap")]
public static class WMinimapProxy
{
    public static Camera? camera => MinimapCamera.instance is { IsAlive: true } map ? map.camera : null;
    public static Texture? texture => MinimapCamera.GetTexture();
    /// <summary>Draws the map anew, after the level has changed.</summary>
    public static void Render() => MinimapCamera.Render();
}
