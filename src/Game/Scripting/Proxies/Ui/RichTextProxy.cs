namespace Game;

/// <summary>
/// Text that stands in the world and always faces the camera. It is half a metre high, unless its object is scaled. Tags colour it.
/// </summary>
[Proxy("RichText")]
public static class RichTextProxy
{
    extension(WorldText self)
    {
        public string text { get => self.Value; set => self.Value = value; }
    }
}
