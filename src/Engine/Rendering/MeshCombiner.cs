/*
 * Combine takes the full-detail meshes of each enabled source and sorts their parts into heaps by
 * level square, material and layer. Each Heap copies vertices into world space as parts arrive.
 * Once all sources are read, every heap becomes one static object below the parent, with one mesh
 * and one material.
 */
namespace Engine;

/// <summary>
/// Joins the meshes of things that never move into few large ones, one for each material and part of the level, so that what is out of
/// sight still costs nothing.
/// </summary>
public static class MeshCombiner
{
    /// <summary>Metres a side of a part of the level.</summary>
    private const float cell = 64;

    /// <summary>Hangs the joined meshes below <paramref name="parent"/> and switches the sources off.</summary>
    public static void Combine(IReadOnlyList<ModelRenderer> sources, SceneObject parent)
    {
        var heaps = new OrderedDictionary<(int X, int Z, Material Material, int Layer), Heap>();
        foreach (var source in sources)
        {
            if (!source.Enabled || source.FinestForms() is not { Count: > 0 } forms)
                continue;
            foreach (var (mesh, place, materials) in forms)
                for (var part = 0; part < mesh.Parts.Length; part++)
                {
                    var center = place.Translation;
                    // The square follows from the origin of the mesh, so a mesh that reaches
                    // across a border is not split. Floor keeps squares equal below zero: x = -10
                    // gives -1, where a plain cast would give 0 and make that square twice as
                    // wide.
                    var key = ((int)MathF.Floor(center.X / cell), (int)MathF.Floor(center.Z / cell), part < materials.Length ? materials[part] : Material.Usual, source.Object.Layer);
                    if (!heaps.TryGetValue(key, out var heap))
                        heaps.Add(key, heap = new Heap());
                    heap.Add(mesh, part, place);
                }
            // Switched off only after its shapes are copied, or it would be drawn twice. Sources
            // without forms were skipped above and go on drawing themselves.
            source.Enabled = false;
        }
        foreach (var (key, heap) in heaps)
        {
            var joined = new SceneObject("Combined mesh", parent) { Layer = key.Layer, IsStatic = true };
            joined.Add(new ModelRenderer { Mesh = heap.ToMesh(), SharedMaterials = [key.Material] });
        }
    }

    private sealed class Heap
    {
        private readonly List<Vector3> positions = [], normals = [];
        private readonly List<Vector2> uvs = [];
        private readonly List<Color> colors = [];
        private readonly List<int> triangles = [];

        public void Add(Mesh mesh, int part, in Matrix4x4 place)
        {
            var from = mesh.Parts[part];
            // Parts holds where each part starts in Triangles: with starts 0 and 36 and 60
            // entries, the second part is 36 to 59.
            var to = part + 1 < mesh.Parts.Length ? mesh.Parts[part + 1] : mesh.Triangles.Length;
            var corners = mesh.Triangles.AsSpan(from, to - from);
            if (corners.IsEmpty)
                return;
            // The vertices of a part lie together.
            int lowest = int.MaxValue, highest = 0;
            foreach (var corner in corners)
                (lowest, highest) = (Math.Min(lowest, corner), Math.Max(highest, corner));
            // Shifts old indices to new ones, and may be negative. With 100 vertices in the heap
            // and a lowest corner of 140, it is -40, so corner 140 becomes 100.
            var first = positions.Count - lowest;
            Matrix4x4.Invert(place, out var inverse);
            // The inverse transpose keeps normals perpendicular to their surfaces under uneven
            // scaling.
            var turn = Matrix4x4.Transpose(inverse);
            for (var i = lowest; i <= highest; i++)
            {
                positions.Add(Vector3.Transform(mesh.Positions[i], place));
                normals.Add(mesh.Normals.Length > 0 ? Vector3.TransformNormal(mesh.Normals[i], turn).Normalized() : Vector3.UnitY);
                uvs.Add(mesh.Uvs.Length > 0 ? mesh.Uvs[i] : default);
                colors.Add(mesh.Colors.Length > 0 ? mesh.Colors[i] : Color.White);
            }
            // Mirroring reverses the winding of triangles, so the second and third corners are
            // swapped to keep the front sides in front.
            var mirrored = place.GetDeterminant() < 0;
            for (var i = 0; i < corners.Length; i += 3)
                triangles.AddRange([first + corners[i], first + corners[i + (mirrored ? 2 : 1)], first + corners[i + (mirrored ? 1 : 2)]]);
        }

        public Mesh ToMesh()
        {
            var mesh = new Mesh { Name = "combined", Positions = [.. positions], Normals = [.. normals], Uvs = [.. uvs], Colors = [.. colors], Triangles = [.. triangles] };
            mesh.Changed();
            return mesh;
        }
    }
}
