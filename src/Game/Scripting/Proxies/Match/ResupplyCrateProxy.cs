namespace Game;

/// <summary>A crate near which soldiers get ammunition and bandages.</summary>
[Proxy("ResupplyCrate")]
public static class ResupplyCrateProxy
{
    extension(ResupplyCrate self) { public float range { get => self.range; set => self.range = value; } }
}
