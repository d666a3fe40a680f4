namespace Game;

/// <summary>A picture, or a part of one, for screens.</summary>
[Proxy("Sprite")]
public static class SpriteProxy
{
    extension(Sprite self)
    {
        public string name { get => self.Name; set => self.Name = value; }
        public Texture texture => self.Texture;
        public Vector4 border => self.Border;
        /// <summary>In pixels from the lower left corner.</summary>
        public Vector2 pivot => self.Pivot * new Vector2(self.Area.Width, self.Area.Height);
        public float pixelsPerUnit => self.PixelsPerUnit;
        public Vector2 textureRectOffset => default;
        public Bounds bounds => Bounds.Around(((new Vector2(0.5f) - self.Pivot) * self.Extent()).AsVector3(), self.Extent().AsVector3());
        /// <summary>Its corners, round the pivot.</summary>
        public Vector2[] vertices => self.Kept(Array.ConvertAll(corners, corner => (corner - self.Pivot) * self.Extent()));
        public Vector2[] uv => Array.ConvertAll(corners, corner => (new Vector2(self.Area.X, self.Area.Y) + corner * new Vector2(self.Area.Width, self.Area.Height)) / new Vector2(self.Texture.Width, self.Texture.Height));
        public int[] triangles => self.Kept<int[]>([0, 2, 1, 1, 2, 3]);
        public bool packed => false;
        public Texture? associatedAlphaSplitTexture => null;
        public void OverrideGeometry(Vector2[] vertices, int[] triangles)
        {
            self.Keep(vertices, nameof(vertices));
            self.Keep(triangles, nameof(triangles));
        }

        private Vector2 Extent() => new Vector2(self.Area.Width, self.Area.Height) / self.PixelsPerUnit;
    }

    private static readonly Vector2[] corners = [new(0, 0), new(1, 0), new(0, 1), new(1, 1)];
}
