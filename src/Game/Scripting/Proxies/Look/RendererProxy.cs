namespace Game;

/// <summary>
/// Makes an object visible. "material" belongs to this object alone; a change of "sharedMaterial" is seen on all objects that use it.
/// </summary>
[Proxy("Renderer", isCallable: true)]
public static class RendererProxy
{
    extension(Renderer self)
    {
        public Bounds bounds => self.Bounds;
        /// <summary>Whether any camera has seen the object lately.</summary>
        public bool isVisible => self.IsSeen;
        public bool receiveShadows { get => self.ReceivesShadows; set => self.ReceivesShadows = value; }
        public Material? material { get => self.Material; set => self.SharedMaterial = value; }
        public Material? sharedMaterial { get => self.SharedMaterial; set => self.SharedMaterial = value; }
        public Material[] materials { get => self.Materials; set => self.SharedMaterials = value; }
        public Material[] sharedMaterials { get => self.SharedMaterials; set => self.SharedMaterials = value; }
        public Matrix4x4 localToWorldMatrix => self.Transform.ToWorld;
        public Matrix4x4 worldToLocalMatrix => self.Transform.ToLocal;
        public bool isPartOfStaticBatch => self.Object.IsStatic;

        // Scripts may set these, but this renderer has no use for them.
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
}
