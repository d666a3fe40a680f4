namespace Engine;

/// <summary>
/// Turns a model into scene objects: one for each node, drawn as it was modelled and solid where the model has colliders. Templates ask for
/// this with <c>&lt;object model="models/jeep"&gt;</c>, and can then give components to the nodes as to all other objects. If the object shows
/// a model already, it changes into the new one: nodes that both models have keep their components and whatever is attached to them.
/// </summary>
public static class ModelParts
{
    public static void Add(Model model, SceneObject parent)
    {
        var shown = ShownBy(parent);
        var objects = model.CreateObjects(parent, reuse: shown.Count > 0);
        for (var i = 0; i < model.Nodes.Length; i++)
        {
            var node = model.Nodes[i];
            if (node.Mesh is null || node.Detail > 0)
                continue;
            if (node.Collider != ColliderShape.None)
                AddCollider(node, node.Parent < 0 ? parent : objects[node.Parent]!);
            else if (!node.IsSkinned)
                Show(objects[i]!, node.Name);
        }
        foreach (var needless in shown)
            needless.DestroyNow();
        if (!Array.Exists(model.Nodes, node => node.IsSkinned))
            return;
        if (parent.Get<SkinnedRenderer>() is { IsAlive: true } skin)
            skin.Model = model;
        else
            parent.Add(new SkinnedRenderer { Model = model });

        void Show(SceneObject at, string node)
        {
            if (shown.Find(renderer => renderer.Object == at) is { IsAlive: true } known)
            {
                (known.Model, known.Node) = (model, node);
                shown.Remove(known);
            }
            else
            {
                at.Add(new ModelRenderer { Model = model, Node = node });
            }
        }
    }

    /// <summary>The renderers of the model that an object shows now, without those of other models that are attached to it.</summary>
    private static List<ModelRenderer> ShownBy(SceneObject parent)
    {
        var renderers = parent.GetAllInChildren<ModelRenderer>(includeInactive: true).ToList();
        var model = renderers.Count > 0 ? renderers[0].Model : null;
        return renderers.FindAll(renderer => renderer.Model == model && renderer.Node.Length > 0);
    }

    private static void AddCollider(ModelNode node, SceneObject owner)
    {
        var bounds = node.Mesh!.Bounds;
        var center = bounds.Center;
        if (node.Rotation.IsIdentity && node.Scale == Vector3.One && node.Collider is not (ColliderShape.Hull or ColliderShape.Mesh))
        {
            center += node.Position;
        }
        else
        {
            owner = new SceneObject(node.Name, owner) { Layer = owner.Layer };
            (owner.Transform.LocalPosition, owner.Transform.LocalRotation, owner.Transform.LocalScale) = (node.Position, node.Rotation, node.Scale);
        }
        var size = bounds.Size;
        owner.Add<Collider>(node.Collider switch
        {
            ColliderShape.Box => new BoxCollider { Center = center, Size = size },
            ColliderShape.Sphere => new SphereCollider { Center = center, Radius = MathF.Max(size.X, MathF.Max(size.Y, size.Z)) / 2 },
            ColliderShape.Capsule => new CapsuleCollider { Center = center, Radius = MathF.Max(size.X, size.Z) / 2, Height = size.Y },
            _ => new MeshCollider { Mesh = node.Mesh },
        });
    }
}
