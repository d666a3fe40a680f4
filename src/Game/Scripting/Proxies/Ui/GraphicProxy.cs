namespace Game;

/// <summary>Members that all pictures and texts on a screen have.</summary>
[Proxy("Graphic", isHidden: true)]
public static class GraphicProxy
{
    extension(Graphic self)
    {
        public Color color { get => self.Color; set => self.Color = value; }
        /// <summary>Whether the widget receives clicks. If not, they reach whatever lies behind it.</summary>
        public bool raycastTarget { get => self.RaycastTarget; set => self.RaycastTarget = value; }
        public Canvas? canvas => self.Canvas;
        public RectTransform rectTransform => self.RectTransform;
        public int depth => self.Transform.SiblingIndex;
        public void CrossFadeAlpha(float alpha, float duration, bool ignoreTimeScale) => self.CrossFadeAlpha(alpha, duration, ignoreTimeScale);
        public void CrossFadeColor(Color targetColor, float duration, bool ignoreTimeScale, bool useAlpha, bool useRGB = true) => self.CrossFadeColor(targetColor, duration, ignoreTimeScale, useAlpha, useRGB);
        public bool Raycast(Vector2 sp, Camera? eventCamera) => self.IsAt(sp);
        public Vector2 PixelAdjustPoint(Vector2 point) => new(MathF.Round(point.X), MathF.Round(point.Y));
        public void SetNativeSize()
        {
            if (self is Image picture)
                picture.SetNativeSize();
        }

        /// <summary>
        /// The material with which the widget is drawn. Its colour is multiplied by the widget's; its texture is shown if the widget has no
        /// picture of its own.
        /// </summary>
        public Material? material { get => self.Material ??= new(); set => self.Material = value; }

        // Scripts may use these, but screens redraw themselves.
        public bool maskable { get => self.Kept(true); set => self.Keep(value); }
        public Material? defaultMaterial => null;
        public Material? defaultGraphicMaterial => null;
        public Material? materialForRendering => self.material;
        public Material? GetModifiedMaterial(Material? baseMaterial) => baseMaterial;
        public Texture? mainTexture => self switch { Image picture => (picture.OverrideSprite ?? picture.Sprite)?.Texture, RawImage raw => raw.Texture, _ => null } ?? self.Material?.MainTexture;
        public void RecalculateClipping() { }
        public void RecalculateMasking() { }
        public void SetAllDirty() { }
        public void SetLayoutDirty() { }
        public void SetMaterialDirty() { }
        public void SetVerticesDirty() { }
    }
}
