namespace Game;

/// <summary>A picture, or a part of one, for screens.</summary>
[Proxy("Sprite", isCallable: true)]
public static class SpriteProxy
{
    extension(Sprite self)
    {
        public string name { get => self.Name; set => self.Name = value; }
        public Texture texture => self.Texture;
        public Vector4 border => self.Border;
        /// <summary>The point of the picture that is placed at the object's position, in pixels from the lower left corner.</summary>
        public Vector2 pivot => self.Pivot * new Vector2(self.Area.Width, self.Area.Height);
        public float pixelsPerUnit => self.PixelsPerUnit;
        public Vector2 textureRectOffset => default;
        public Bounds bounds => Bounds.Around(((new Vector2(0.5f) - self.Pivot) * self.Extent()).AsVector3(), self.Extent().AsVector3());
        /// <summary>The corners of the picture, measured from its pivot.</summary>
        public Vector2[] vertices => Array.ConvertAll(self.Corners(), corner => (corner - self.pivot) / self.PixelsPerUnit);
        public Vector2[] uv => Array.ConvertAll(self.Corners(), corner => (new Vector2(self.Area.X, self.Area.Y) + corner) / new Vector2(self.Texture.Width, self.Texture.Height));
        public int[] triangles => self.Triangles is { Length: > 0 } own ? own : [0, 2, 1, 1, 2, 3];
        public bool packed => false;
        public Texture? associatedAlphaSplitTexture => null;
        /// <summary>
        /// Cuts the picture to a shape that is made of triangles. Corners are in pixels from the lower left; each triangle names three of them,
        /// counted from 0. The pointer only hits this shape.
        /// </summary>
        public void OverrideGeometry(Vector2[] vertices, int[] triangles) => self.SetOutline(vertices, triangles);

        private Vector2[] Corners() => self.Triangles.Length > 0 ? self.Outline : [new(0, 0), new(self.Area.Width, 0), new(0, self.Area.Height), new(self.Area.Width, self.Area.Height)];
        private Vector2 Extent() => new Vector2(self.Area.Width, self.Area.Height) / self.PixelsPerUnit;
    }
}
