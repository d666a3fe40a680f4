using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A mesh of a model as it is drawn between two distances.</summary>
internal sealed record ModelForm(int Node, Mesh Mesh, Matrix4x4 Place, Material[] Materials, bool IsSkinned, float From, float To);

/// <summary>Reads once from each model what is drawn of it, where, with which materials and at which distance.</summary>
internal static class ModelForms
{
    private const string levelMark = "-lod";
    private static readonly ConditionalWeakTable<Model, ModelForm[]> known = [];

    public static ModelForm[] Of(Model model) => known.GetValue(model, Read);

    private static ModelForm[] Read(Model model)
    {
        var forms = new List<ModelForm>();
        for (var i = 0; i < model.Nodes.Length; i++)
        {
            var node = model.Nodes[i];
            if (node.Mesh is not { } mesh || node.Name.StartsWith("collider-", StringComparison.Ordinal))
                continue;
            var (name, level) = Split(node.Name);
            var next = Array.Exists(model.Nodes, other => other.Mesh is not null && Split(other.Name) == (name, level + 1));
            // The finest form of a thing of one metre serves up to 22 m, the next to 55 m.
            var size = Math.Max(mesh.Bounds.Size.Length(), 0.5f);
            forms.Add(new ModelForm(i, mesh, PlaceOf(model, i), [.. node.Materials.Select(MaterialFile.Get)], node.IsSkinned,
                level == 0 ? 0 : Reach(level - 1), next ? Reach(level) : float.MaxValue));

            float Reach(int of) => size * (of == 0 ? 14 : 14 * MathF.Pow(2.5f, of));
        }
        return [.. forms];
    }

    private static (string Name, int Level) Split(string name) =>
        name.LastIndexOf(levelMark, StringComparison.Ordinal) is var at and > 0 && int.TryParse(name.AsSpan(at + levelMark.Length), out var level) ? (name[..at], level) : (name, 0);

    private static Matrix4x4 PlaceOf(Model model, int node)
    {
        var place = Matrix4x4.Identity;
        for (; node >= 0; node = model.Nodes[node].Parent)
        {
            var at = model.Nodes[node];
            place *= Matrix4x4.CreateScale(at.Scale) * Matrix4x4.CreateFromQuaternion(at.Rotation) * Matrix4x4.CreateTranslation(at.Position);
        }
        return place;
    }
}
