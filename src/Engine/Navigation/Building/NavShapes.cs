namespace Engine;

/// <summary>A plain list of meshes for navigation scans. It is used by tools, by tests, and for levels that are not in a scene.</summary>
public sealed class NavShapes : INavGeometry
{
    private readonly List<(Mesh Mesh, Matrix4x4 Placement, int Layer)> shapes = [];

    public void Add(Mesh mesh, in Matrix4x4 placement, int layer = 0) => shapes.Add((mesh, placement, layer));

    /// <summary>Adds a solid box. The middle of its lower side is at the given point, and it is turned by a yaw in degrees.</summary>
    public void AddBox(Vector3 foot, Vector3 size, float yaw = 0, int layer = 0) =>
        Add(box, Matrix4x4.CreateScale(size) * Matrix4x4.CreateFromQuaternion(Maths.FromAngles(0, yaw, 0)) * Matrix4x4.CreateTranslation(foot), layer);

    public void Collect(NavSoup soup)
    {
        foreach (var (mesh, placement, layer) in shapes)
            if (soup.Wants(layer))
                soup.Add(mesh, placement);
    }

    private static readonly Mesh box = new()
    {
        Positions =
        [
            new(-0.5f, 0, -0.5f), new(0.5f, 0, -0.5f), new(0.5f, 0, 0.5f), new(-0.5f, 0, 0.5f),
            new(-0.5f, 1, -0.5f), new(0.5f, 1, -0.5f), new(0.5f, 1, 0.5f), new(-0.5f, 1, 0.5f),
        ],
        Triangles =
        [
            4, 7, 6, 4, 6, 5, 0, 1, 2, 0, 2, 3,     // top, bottom
            0, 4, 5, 0, 5, 1, 1, 5, 6, 1, 6, 2, 2, 6, 7, 2, 7, 3, 3, 7, 4, 3, 4, 0,
        ],
    };
}
