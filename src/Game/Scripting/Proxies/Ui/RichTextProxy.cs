namespace Game;

/// <summary>Words that stand in the world and turn to the camera; half a metre high, unless their object is scaled. Tags colour them.</summary>
[Proxy("RichText")]
public static class RichTextProxy
{
    extension(WorldText self)
    {
        public string text { get => self.Value; set => self.Value = value; }
    }
}
