namespace Game;

/// <summary>A texture on a screen, for instance what a camera sees.</summary>
[Proxy("RawImage")]
public static class RawImageProxy
{
    extension(RawImage self) { public Texture? texture { get => self.Texture; set => self.Texture = value; } }
}
