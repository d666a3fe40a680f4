namespace Game;

/// <summary>A picture on a screen.</summary>
[Proxy("Image")]
public static class ImageProxy
{
    extension(Image self)
    {
        public Sprite? sprite { get => self.Sprite; set => self.Sprite = value; }
        public Sprite? overrideSprite { get => self.Sprite; set => self.Sprite = value; }
        /// <summary>How much of it is shown, 0 to 1.</summary>
        public float fillAmount { get => self.FillAmount; set => self.FillAmount = value; }
        public int fillOrigin { get => self.FillOrigin; set => self.FillOrigin = value; }
        public bool preserveAspect { get => self.PreserveAspect; set => self.PreserveAspect = value; }
        public bool hasBorder => self.Sprite is { Border: var border } && border != Vector4.Zero;
        public float pixelsPerUnit => self.Sprite?.PixelsPerUnit ?? 100;
        public bool IsRaycastLocationValid(Vector2 screenPoint, Camera? eventCamera) => self.RectTransform.WorldRect.Contains(screenPoint);

        // This engine has no use for these.
        public bool fillCenter { get => self.Kept(true); set => self.Keep(value); }
        public bool fillClockwise { get => self.Kept(true); set => self.Keep(value); }
        public float alphaHitTestMinimumThreshold { get => self.Kept(0f); set => self.Keep(value); }
        public Material? defaultETC1GraphicMaterial => null;
        public void OnAfterDeserialize() { }
        public void OnBeforeSerialize() { }
    }
}
