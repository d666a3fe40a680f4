using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>One level of detail of a mesh in a model, which is drawn between two distances.</summary>
internal sealed record ModelForm(int Node, Mesh Mesh, Matrix4x4 Place, Material[] Materials, bool IsSkinned, float From, float To);

/// <summary>Knows for each model which meshes are drawn, where, with which materials and at which distances. A model is read only once.</summary>
internal static class ModelForms
{
    private static readonly ConditionalWeakTable<Model, ModelForm[]> known = [];

    public static ModelForm[] Of(Model model) => known.GetValue(model, Read);

    private static ModelForm[] Read(Model model)
    {
        var forms = new List<ModelForm>();
        for (var i = 0; i < model.Nodes.Length; i++)
        {
            var node = model.Nodes[i];
            if (node.Mesh is not { } mesh || node.Collider != ColliderShape.None)
                continue;
            var level = node.Detail;
            var next = Array.Exists(model.Nodes, other => other.Mesh is not null && other.Detail == level + 1 && other.BaseName == node.BaseName);
            // The finest mesh of a thing of one metre serves up to 22 m, the next to 55 m.
            var finest = Array.Find(model.Nodes, other => other.Mesh is not null && other.Detail == 0 && other.BaseName == node.BaseName)?.Mesh ?? mesh;
            var size = Math.Max(finest.Bounds.Size.Length(), 0.5f);
            forms.Add(new ModelForm(i, mesh, model.PlaceOf(i), [.. node.Materials.Select(Material.Named)], node.IsSkinned,
                level == 0 ? 0 : Reach(level - 1), next ? Reach(level) : float.MaxValue));

            float Reach(int of) => size * (of == 0 ? 14 : 14 * MathF.Pow(2.5f, of));
        }
        return [.. forms];
    }
}
