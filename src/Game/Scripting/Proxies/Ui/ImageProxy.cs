namespace Game;

/// <summary>A picture on a screen.</summary>
[Proxy("Image")]
public static class ImageProxy
{
    extension(Image self)
    {
        public Sprite? sprite { get => self.Sprite; set => self.Sprite = value; }
        /// <summary>A picture that is shown instead of <c>sprite</c>, until this is nil again.</summary>
        public Sprite? overrideSprite { get => self.OverrideSprite ?? self.Sprite; set => self.OverrideSprite = value; }
        /// <summary>How much of the picture is shown, from 0 to 1.</summary>
        public float fillAmount { get => self.FillAmount; set => self.FillAmount = value; }
        public int fillOrigin { get => self.FillOrigin; set => self.FillOrigin = value; }
        public bool preserveAspect { get => self.PreserveAspect; set => self.PreserveAspect = value; }
        public bool hasBorder => self.Sprite is { Border: var border } && border != Vector4.Zero;
        public float pixelsPerUnit => self.Sprite?.PixelsPerUnit ?? 100;
        public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? eventCamera) => self.IsAt(screenPoint);
        /// <summary>Whether the middle of a picture with a border is drawn. If not, only the border is.</summary>
        public bool fillCenter { get => self.FillCenter; set => self.FillCenter = value; }
        /// <summary>The pointer ignores parts of the picture whose opacity is lower than this, from 0 to 1.</summary>
        public float alphaHitTestMinimumThreshold { get => self.AlphaHitTestMinimumThreshold; set => self.AlphaHitTestMinimumThreshold = value; }

        // Scripts may set these, but pictures fill along a line, never round.
        public bool fillClockwise { get => self.Kept(true); set => self.Keep(value); }
        public Material? defaultETC1GraphicMaterial => null;
        public void OnAfterDeserialize() { }
        public void OnBeforeSerialize() { }
    }
}
