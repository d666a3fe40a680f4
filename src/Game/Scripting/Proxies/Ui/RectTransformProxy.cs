namespace Game;

/// <summary>
/// Position and size of a widget. Anchors are points in the parent's rectangle, from 0 to 1; all other values are in the units of the screen.
/// It also has all members of Transform.
/// </summary>
[Proxy("RectTransform")]
public static class RectTransformProxy
{
    extension(RectTransform self)
    {
        public Vector2 anchorMin { get => self.AnchorMin; set => self.AnchorMin = value; }
        public Vector2 anchorMax { get => self.AnchorMax; set => self.AnchorMax = value; }
        public Vector2 anchoredPosition { get => self.AnchoredPosition; set => self.AnchoredPosition = value; }
        public Vector3 anchoredPosition3D { get => new(self.AnchoredPosition, self.Transform.LocalPosition.Z); set => self.AnchoredPosition = value.AsVector2(); }
        public Vector2 sizeDelta { get => self.SizeDelta; set => self.SizeDelta = value; }
        public Vector2 pivot { get => self.Pivot; set => self.Pivot = value; }
        public Vector2 offsetMin { get => self.OffsetMin; set => self.OffsetMin = value; }
        public Vector2 offsetMax { get => self.OffsetMax; set => self.OffsetMax = value; }
        /// <summary>The corners in this order: lower left, upper left, upper right, lower right.</summary>
        public Vector3[] GetLocalCorners(Vector3[]? fourCornersArray = null)
        {
            var corners = new Vector3[4];
            self.GetLocalCorners(corners);
            return corners;
        }
        public Vector3[] GetWorldCorners(Vector3[]? fourCornersArray = null)
        {
            var corners = new Vector3[4];
            self.GetWorldCorners(corners);
            return corners;
        }
    }

    [Constructor] public static RectTransform New() => new();
}
