/*
 * Gives scripts a texture's name, size and sampling settings. Name and size come straight from the
 * Texture, while the other settings go through Keep and Kept.
 */
namespace Game;

[Proxy("Texture", isCallable: true)]
public static class TextureProxy
{
    /// <summary>
    /// Serves as the owner of masterTextureLimit, which is static and so has no Texture to call
    /// Keep and Kept on.
    /// </summary>
    private static readonly object kept = new();

    extension(Texture self)
    {
        public string name { get => self.Name; set => self.Name = value; }
        public int width => self.Width;
        public int height => self.Height;
        /// <summary>Width and height of one pixel, as shares of the whole texture's width and height.</summary>
        public Vector2 texelSize => new(1f / self.Width, 1f / self.Height);
        public int anisoLevel { get => self.Kept(1); set => self.Keep(value); }
        public float mipMapBias { get => self.Kept(0f); set => self.Keep(value); }
    }

    public static int masterTextureLimit { get => kept.Kept(0); set => kept.Keep(value); }
    public static void SetGlobalAnisotropicFilteringLimits(int forcedMin, int globalMax) { }
}
