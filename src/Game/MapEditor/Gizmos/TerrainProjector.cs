namespace Game;

/// <summary>Projects a small mesh onto the ground, along its object's forward axis, so that it follows the ground's shape.</summary>
[Order(EditorOrder.Windows)]
public sealed class TerrainProjector : Component
{
    /// <summary>The number of points along each side of the mesh.</summary>
    public const int SIZE = 16;
    /// <summary>The distance in metres between the ground and the mesh above it.</summary>
    public const float TERRAIN_OFFSET = 0.01f;

    private const float HIGH_ABOVE = 1000;

    private readonly Mesh mesh = new() { Name = "brush" };
    private bool refresh = true;
    private Vector3 lastPosition, lastScale;

    public void SetSize(float size) => Transform.LocalScale = new Vector3(size, size, 1);

    /// <summary>Fits the mesh to the ground again in the next frame.</summary>
    public void UpdateMeshAsync() => refresh = true;

    protected override void OnStarted()
    {
        GeneratePlane();
        Get<ModelRenderer>()!.Mesh = mesh;
    }

    protected override void OnFrame()
    {
        const float still = 1e-10f;
        if (refresh || Vector3.DistanceSquared(Transform.Position, lastPosition) >= still || Vector3.DistanceSquared(Transform.Scale, lastScale) >= still)
            UpdateMesh();
        (refresh, lastPosition, lastScale) = (false, Transform.Position, Transform.Scale);
    }

    private void GeneratePlane()
    {
        var triangles = new List<int>();
        for (var i = 0; i < SIZE - 1; i++)
            for (var j = 0; j < SIZE - 1; j++)
            {
                var corner = SIZE * i + j;
                triangles.AddRange([corner, corner + SIZE, corner + 1, corner + 1, corner + SIZE, corner + SIZE + 1]);
            }
        (mesh.Positions, mesh.Normals, mesh.Triangles) = (new Vector3[SIZE * SIZE], new Vector3[SIZE * SIZE], [.. triangles]);
        mesh.Uvs = [.. Enumerable.Range(0, SIZE * SIZE).Select(index => new Vector2(index % SIZE, index / SIZE) / (SIZE - 1))];
    }

    private void UpdateMesh()
    {
        var down = Transform.Forward;
        var level = Transform.ToLocalPoint(MapEditorTerrain.instance!.Transform.Position).Z;
        for (var index = 0; index < mesh.Positions.Length; index++)
        {
            var place = new Vector3(mesh.Uvs[index] - new Vector2(0.5f), 0);
            // The ray begins high above the mesh, since the ground around its middle may rise higher than the middle.
            if (MapEditorTerrain.RayCast(new Ray(Transform.ToWorldPoint(place) - down * HIGH_ABOVE, down), out RayHit hit))
                (mesh.Positions[index], mesh.Normals[index]) = (Transform.ToLocalPoint(hit.Point + hit.Normal * TERRAIN_OFFSET), Transform.ToLocalDirection(hit.Normal).Normalized());
            else
                (mesh.Positions[index], mesh.Normals[index]) = (place with { Z = level }, Vector3.UnitY);
        }
        mesh.Changed();
    }
}
