namespace Engine;

/// <summary>
/// What a .glb file holds: a tree of named nodes, meshes, the names of materials and, for bodies, a skeleton. Its animations are read too.
/// Names of nodes carry meaning: <see cref="ModelNode"/> says which.
/// </summary>
[Asset]
public sealed class Model
{
    public string Name = "";
    /// <summary>The nodes of the model; parents come before their children.</summary>
    public ModelNode[] Nodes = [];
    /// <summary>For skinned meshes: the bones to which <see cref="BoneWeights"/> refer, as indices of nodes.</summary>
    public int[] Bones = [];
    /// <summary>For skinned meshes: the matrix from model space to each bone.</summary>
    public Matrix4x4[] BindPoses = [];
    public AnimationClip[] Clips = [];

    /// <summary>Number of the node with this name; −1 if there is none.</summary>
    public int Find(string node)
    {
        for (var i = 0; i < Nodes.Length; i++)
            if (Nodes[i].Name == node)
                return i;
        return -1;
    }

    public AnimationClip? FindClip(string name) => Array.Find(Clips, clip => clip.Name == name);

    /// <summary>The matrix from a node to the model, as the model was saved.</summary>
    public Matrix4x4 PlaceOf(int node)
    {
        var place = Matrix4x4.Identity;
        for (; node >= 0; node = Nodes[node].Parent)
            place *= Nodes[node].Local;
        return place;
    }

    /// <summary>
    /// Creates a scene object for each node below <paramref name="parent"/>, and returns them in the order of <see cref="Nodes"/>. Colliders,
    /// levels of detail and skinned meshes get no object; they are null.
    /// </summary>
    /// <param name="reuse">Whether objects that are there already, with the name of a node, serve for that node.</param>
    public SceneObject?[] CreateObjects(SceneObject parent, bool reuse = false)
    {
        var made = new SceneObject?[Nodes.Length];
        for (var i = 0; i < Nodes.Length; i++)
        {
            var node = Nodes[i];
            if (node.Detail > 0 || node.IsSkinned || node.Collider != ColliderShape.None || node.Parent >= 0 && made[node.Parent] is null)
                continue;
            var holder = node.Parent < 0 ? parent : made[node.Parent]!;
            var known = reuse ? holder.Transform.Children.FirstOrDefault(child => child.Name == node.Name && !made.Contains(child.Object)) : null;
            var at = made[i] = known?.Object ?? new SceneObject(node.Name, holder) { Layer = parent.Layer };
            at.Transform.LocalPosition = node.Position;
            at.Transform.LocalRotation = node.Rotation;
            at.Transform.LocalScale = node.Scale;
        }
        return made;
    }
}
