/*
 * Offers a SkinnedRenderer to scripts: mesh, bones, bounds and blend weights go to the renderer
 * itself, while rootBone and the two flags only use Keep and Kept.
 */
namespace Game;

/// <summary>Draws a mesh that is deformed by bones.</summary>
[Proxy("SkinnedMeshRenderer")]
public static class SkinnedMeshRendererProxy
{
    extension(SkinnedRenderer self)
    {
        public Mesh? sharedMesh { get => self.ShownMesh; set => self.Mesh = value; }
        public Transform[] bones { get => self.Bones; set => self.Bones = value; }
        // The fallback is the first bone at the time of reading, or null without bones.
        public Transform? rootBone { get => self.Kept(self.Bones.FirstOrDefault()); set => self.Keep(value); }
        // Bounds set by a script win over those of the shown mesh; with neither, the result is the
        // default value.
        public Bounds localBounds { get => self.LocalBounds ?? self.ShownMesh?.Bounds ?? default; set => self.LocalBounds = value; }
        public bool skinnedMotionVectors { get => self.Kept(true); set => self.Keep(value); }
        public bool updateWhenOffscreen { get => self.Kept(false); set => self.Keep(value); }
        public float GetBlendShapeWeight(int index) => self.GetBlendShapeWeight(index);
        public void SetBlendShapeWeight(int index, float value) => self.SetBlendShapeWeight(index, value);
        /// <summary>Copies the mesh, as its bones deform it now, into another mesh.</summary>
        public void BakeMesh(Mesh? mesh) => self.Bake(mesh!);
    }

    [Constructor] public static SkinnedRenderer New() => new();
}
