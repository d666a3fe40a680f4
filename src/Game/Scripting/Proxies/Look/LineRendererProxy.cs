namespace Game;

/// <summary>Draws a line through points.</summary>
[Proxy("LineRenderer")]
public static class LineRendererProxy
{
    extension(LineRenderer self)
    {
        public Color startColor { get => self.StartColor; set => self.StartColor = value; }
        public Color endColor { get => self.EndColor; set => self.EndColor = value; }
        /// <summary>Width of the line at its first point, in metres.</summary>
        public float startWidth { get => self.StartWidth; set => self.StartWidth = value; }
        public float endWidth { get => self.EndWidth; set => self.EndWidth = value; }
        public float widthMultiplier { get => self.WidthMultiplier; set => self.WidthMultiplier = value; }
        /// <summary>Whether the last point is joined with the first.</summary>
        public bool loop { get => self.Loop; set => self.Loop = value; }
        /// <summary>Whether the points stay where they are in the world; otherwise they move with the object.</summary>
        public bool useWorldSpace { get => self.UseWorldSpace; set => self.UseWorldSpace = value; }
        public int positionCount { get => self.PositionCount; set => self.PositionCount = value; }
        /// <summary>The position of a point of the line; the first point is number 0.</summary>
        public Vector3 GetPosition(int index) => self[index];
        public void SetPosition(int index, Vector3 position) => self[index] = position;
        /// <summary>Returns the number of points, but does not fill the list: read each point with GetPosition.</summary>
        public int GetPositions(Vector3[] positions) => Math.Min(positions.Length, self.PositionCount);
        public void SetPositions(Vector3[] positions) => self.Positions = positions;

        public Bounds bounds => self.Positions.Aggregate(Bounds.Empty, (box, point) => box.With(self.UseWorldSpace ? point : self.Transform.ToWorldPoint(point)));
        public bool isVisible => self.IsActiveAndEnabled;
        public bool isPartOfStaticBatch => false;
        public Matrix4x4 localToWorldMatrix => self.Transform.ToWorld;
        public Matrix4x4 worldToLocalMatrix => self.Transform.ToLocal;

        /// <summary>The material's colour multiplies the line's, and its texture lies along the line; <c>mainTextureScale</c> repeats it.</summary>
        public Material? material { get => self.OwnMaterial; set => self.Material = value; }
        public Material? sharedMaterial { get => self.Material ??= new(); set => self.Material = value; }
        public Material[] materials { get => self.Material is null ? [] : [self.OwnMaterial]; set => self.Material = value.FirstOrDefault(); }
        public Material[] sharedMaterials { get => self.Material is { } only ? [only] : []; set => self.materials = value; }

        // Scripts may set these, but all lines end, bend and are lit alike.
        public int numCapVertices { get => self.Kept(0); set => self.Keep(value); }
        public int numCornerVertices { get => self.Kept(0); set => self.Keep(value); }
        public bool receiveShadows { get => self.Kept(false); set => self.Keep(value); }
        public int lightmapIndex { get => self.Kept(-1); set => self.Keep(value); }
        public int realtimeLightmapIndex { get => self.Kept(-1); set => self.Keep(value); }
        public Vector4 lightmapScaleOffset { get => self.Kept(new Vector4(1, 1, 0, 0)); set => self.Keep(value); }
        public Vector4 realtimeLightmapScaleOffset { get => self.Kept(new Vector4(1, 1, 0, 0)); set => self.Keep(value); }
        public int sortingLayerID { get => self.Kept(0); set => self.Keep(value); }
        public string sortingLayerName { get => self.Kept("Default"); set => self.Keep(value); }
        public int sortingOrder { get => self.Kept(0); set => self.Keep(value); }
        public Transform? probeAnchor { get => self.Kept<Transform?>(null); set => self.Keep(value); }
        public SceneObject? lightProbeProxyVolumeOverride { get => self.Kept<SceneObject?>(null); set => self.Keep(value); }
    }

    [Constructor] public static LineRenderer New() => new();
}
