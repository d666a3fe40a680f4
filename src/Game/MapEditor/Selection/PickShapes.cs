namespace Game;

/// <summary>Makes the invisible shapes by which things in the editor can be clicked.</summary>
internal static class PickShapes
{
    /// <summary>
    /// Makes the copy of a thing clickable: each mesh becomes solid and is no longer drawn, and colliders that the game leaves off are
    /// switched on.
    /// </summary>
    public static void Prepare(SceneObject copy)
    {
        foreach (var collider in copy.GetAllInChildren<Collider>(includeInactive: true))
            collider.Enabled = true;
        foreach (var renderer in copy.GetAllInChildren<ModelRenderer>(includeInactive: true))
        {
            AddMeshColliders(renderer);
            renderer.DestroyNow();
        }
    }

    private static void AddMeshColliders(ModelRenderer renderer)
    {
        if (renderer.Mesh is { } mesh)
            renderer.Object.Add(new MeshCollider { Mesh = mesh });
        if (renderer.Model is not { } model)
            return;
        for (var i = 0; i < model.Nodes.Length; i++)
        {
            var node = model.Nodes[i];
            if (node.Mesh is null || node.Detail > 0 || node.IsSkinned || node.Collider != ColliderShape.None)
                continue;
            if (renderer.Node == node.Name)
                renderer.Object.Add(new MeshCollider { Mesh = node.Mesh });
            else if (renderer.Node.Length == 0)
                AddApart(renderer.Object, node.Mesh, model.PlaceOf(i));
        }
    }

    /// <summary>
    /// Makes one mesh of a model clickable by a collider on an object of its own, since the meshes of a model lie in different places.
    /// </summary>
    private static void AddApart(SceneObject parent, Mesh mesh, Matrix4x4 place)
    {
        var part = new SceneObject(mesh.Name, parent);
        if (Matrix4x4.Decompose(place, out var scale, out var rotation, out var position))
            (part.Transform.LocalPosition, part.Transform.LocalRotation, part.Transform.LocalScale) = (position, rotation, scale);
        part.Add(new MeshCollider { Mesh = mesh });
    }
}
