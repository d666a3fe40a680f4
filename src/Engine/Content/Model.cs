namespace Engine;

/// <summary>What a .glb file holds: a tree of named nodes, meshes, the names of materials and, for bodies, a skeleton. Clips are read from it too.</summary>
[Asset]
public sealed class Model
{
    public string Name = "";
    /// <summary>Parents come before their children.</summary>
    public ModelNode[] Nodes = [];
    /// <summary>For skinned meshes: node indices of the bones that <see cref="BoneWeights"/> count, and the matrices from model space to each bone.</summary>
    public int[] Bones = [];
    public Matrix4x4[] BindPoses = [];
    public AnimationClip[] Clips = [];

    public int Find(string node) => Array.FindIndex(Nodes, n => n.Name == node);
}

/// <param name="Parent">Index in <see cref="Model.Nodes"/>, −1 for a root.</param>
/// <param name="Materials">Names of materials, one for each part of the mesh.</param>
public sealed record ModelNode(string Name, int Parent, Vector3 Position, Quaternion Rotation, Vector3 Scale, Mesh? Mesh, bool IsSkinned, string[] Materials);
