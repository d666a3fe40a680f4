/*
 * Builds a box tree over a mesh's triangles, one box for each in index order, and shares it
 * through Of, which replaces the stored surface when the mesh's Version no longer equals the one
 * it was built from.
 */
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The triangles of a mesh in a tree; one for all colliders that use the mesh.</summary>
internal sealed class MeshSurface
{
    /// <summary>
    /// Keys are held weakly, so an entry does not keep its mesh alive, even though the surface
    /// points back to it.
    /// </summary>
    private static readonly ConditionalWeakTable<Mesh, MeshSurface> known = [];
    private readonly int version;

    public readonly Mesh Mesh;
    public readonly BoxTree Tree = new(0);
    public readonly Bounds Bounds;

    private MeshSurface(Mesh mesh)
    {
        Mesh = mesh;
        version = mesh.Version;
        var boxes = new Bounds[mesh.Triangles.Length / 3];
        Bounds = Bounds.Empty;
        for (var i = 0; i < boxes.Length; i++)
        {
            var (a, b, c) = Corners(i);
            boxes[i] = Bounds.Empty.With(a).With(b).With(c);
            Bounds = Bounds.With(boxes[i]);
        }
        Tree.Fill(boxes);
    }

    public static MeshSurface Of(Mesh mesh)
    {
        if (known.TryGetValue(mesh, out var surface) && surface.version == mesh.Version)
            return surface;
        surface = new MeshSurface(mesh);
        known.AddOrUpdate(mesh, surface);
        return surface;
    }

    public (Vector3 A, Vector3 B, Vector3 C) Corners(int triangle)
    {
        var (positions, triangles) = (Mesh.Positions, Mesh.Triangles);
        // Three indices make a triangle: number 2 reads entries 6, 7 and 8.
        return (positions[triangles[triangle * 3]], positions[triangles[triangle * 3 + 1]], positions[triangles[triangle * 3 + 2]]);
    }
}
