namespace Game;

/// <summary>The area in which widgets are placed.</summary>
[Proxy("Canvas")]
public static class CanvasProxy
{
    extension(Canvas self)
    {
        /// <summary>The canvas's place in the order of drawing: those with a higher number lie over those with a lower one.</summary>
        public int sortingOrder { get => self.SortingOrder; set => self.SortingOrder = value; }
        /// <summary>
        /// How many pixels one unit of the canvas takes. Unless it is set, it grows with large windows and shrinks in small ones.
        /// </summary>
        public float scaleFactor { get => self.ScaleFactor; set => self.ScaleFactor = value; }
        /// <summary>Whether a canvas within another one uses its own <c>sortingOrder</c>.</summary>
        public bool overrideSorting { get => self.OverrideSorting; set => self.OverrideSorting = value; }
        public bool isRootCanvas => self.IsRootCanvas;
        public Canvas rootCanvas => self.RootCanvas;
        public int renderOrder => self.SortingOrder;

        // Scripts may set these, but this engine has no use for them.
        public Camera? worldCamera { get => self.Kept<Camera?>(null); set => self.Keep(value); }
        public float planeDistance { get => self.Kept(100f); set => self.Keep(value); }
        public float normalizedSortingGridSize { get => self.Kept(0.1f); set => self.Keep(value); }
        public float referencePixelsPerUnit { get => self.Kept(100f); set => self.Keep(value); }
        public bool overridePixelPerfect { get => self.Kept(false); set => self.Keep(value); }
        public bool pixelPerfect { get => self.Kept(false); set => self.Keep(value); }
        public int sortingLayerID { get => self.Kept(0); set => self.Keep(value); }
        public string sortingLayerName { get => self.Kept("Default"); set => self.Keep(value); }
        public int targetDisplay { get => self.Kept(0); set => self.Keep(value); }
        public int cachedSortingLayerValue => 0;
    }

    [Constructor] public static Canvas New() => new();
    /// <summary>Lays out all widgets now instead of at the end of the frame.</summary>
    public static void ForceUpdateCanvases() => Canvas.ForceUpdateCanvases();
    public static Material? GetDefaultCanvasMaterial() => null;
    public static Material? GetETC1SupportedCanvasMaterial() => null;
}
