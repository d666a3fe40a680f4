namespace Game;

public sealed partial class NeighboursUI
{
    /// <summary>An arrow on the picture of the map, from a capture point to another one or to the pointer.</summary>
    private sealed class CapturePointLink(MeoCapturePoint capturePoint, Toggle arrow)
    {
        public readonly Toggle arrow = arrow;
        public MeoCapturePoint capturePoint = capturePoint;
        private readonly RectTransform arrowRect = RectTransform.Of(arrow.Object);
        private Vector2 startPoint;

        public Vector2 GetStartPoint() => startPoint;
        public Vector2 GetEndPoint() => arrowRect.AnchoredPosition;

        public void SetStartPoint(Vector2 point)
        {
            startPoint = point;
            SetEndPoint(GetEndPoint());
        }

        public void SetEndPoint(Vector2 point)
        {
            arrowRect.AnchoredPosition = point;
            var way = point - startPoint;
            arrowRect.SetSize(0, way.Length());
            arrow.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
        }

        /// <summary>
        /// Sets whether the arrow is still being drawn. Such an arrow catches no clicks, since they are meant for what lies below it.
        /// </summary>
        public void RenderAsPreview(bool value) => UtilsUI.EnableRayCastTargets(arrow.Object, !value);

        public void Destroy() => arrow.Object.Destroy();
    }

    /// <summary>A link between two capture points, with its arrow.</summary>
    private sealed class CapturePointNeighbour(CapturePointLink link, MeoCapturePoint to)
    {
        public readonly CapturePointLink link = link;
        public MeoCapturePoint to = to;
        public bool byLand = true, byWater = true, oneWay;

        public MeoCapturePoint from => link.capturePoint;

        public bool Joins(MeoCapturePoint one, MeoCapturePoint other) =>
            ReferenceEquals(from, one) && ReferenceEquals(to, other) || ReferenceEquals(from, other) && ReferenceEquals(to, one);

        /// <summary>Shows the link as an arrow, with two heads if it leads both ways.</summary>
        public void Show()
        {
            link.RenderAsPreview(false);
            link.arrow.Transform.Find("Back")!.Object.SetActive(!oneWay);
        }

        public void Reverse()
        {
            (link.capturePoint, to) = (to, from);
            var (start, end) = (link.GetStartPoint(), link.GetEndPoint());
            link.SetStartPoint(end);
            link.SetEndPoint(start);
        }
    }
}
