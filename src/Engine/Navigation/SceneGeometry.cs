using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Gives navigation scans the triangles of the running scene: either of what is solid or of what is drawn. Boats need the second, as they
/// move on the surface of the water.
/// </summary>
public sealed class SceneGeometry : INavGeometry
{
    public void Collect(NavSoup soup)
    {
        var corners = new List<Vector3>();
        if (soup.Settings.FromColliders)
            Physics.CollectTriangles(soup.Bounds, soup.Settings.LayerMask, corners);
        if (soup.Settings.FromRenderMeshes)
            CollectDrawn(soup, corners);
        var indices = new int[corners.Count];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = i;
        soup.Add(CollectionsMarshal.AsSpan(corners), indices, Matrix4x4.Identity);
    }

    private static void CollectDrawn(NavSoup soup, List<Vector3> corners)
    {
        foreach (var renderer in Scenes.FindAll<Renderer>())
            if (renderer.Enabled && soup.Wants(renderer.Object.Layer) && renderer.Bounds.Overlaps(soup.Bounds))
                foreach (var (mesh, place, _) in renderer.FinestForms())
                    soup.Add(mesh, place);
        foreach (var terrain in Terrain.Active)
            if (soup.Wants(terrain.Object.Layer))
                foreach (var ground in terrain.Object.GetAll<TerrainCollider>())
                    ground.CollectTriangles(soup.Bounds, corners);
        foreach (var water in WaterSurface.Active)
            if (soup.Wants(water.Object.Layer))
                AddWater(water, soup.Bounds, corners);
    }

    private static void AddWater(WaterSurface water, in Bounds area, List<Vector3> corners)
    {
        // A sea without a size reaches to the horizon: the part in the scanned box is enough.
        var (center, half) = water.Size == default
            ? (water.Transform.ToLocalPoint(area.Center with { Y = water.Transform.Position.Y }), new Vector3(area.Size.Length() / water.Transform.Scale.X))
            : (Vector3.Zero, new Vector3(water.Size.X / 2, 0, water.Size.Y / 2));
        foreach (var (x, z) in new[] { (-1, -1), (-1, 1), (1, 1), (-1, -1), (1, 1), (1, -1) })
            corners.Add(water.Transform.ToWorldPoint(new Vector3(center.X + half.X * x, 0, center.Z + half.Z * z)));
    }
}
