namespace Game.ProceduralCity;

/// <summary>Creates the outer walls of a house from its outline. A child object with the name "Roof" is placed on top of them.</summary>
public sealed class Building : ProceduralObject, IPropertyChangeNotify
{
    /// <summary>The height of each floor in metres.</summary>
    [Range(2, 5)] public float floorHeight = 2.5f;
    [Range(1, 12)] public int floors = 3;
    /// <summary>The corners of the outline (x and z), either clockwise or anticlockwise.</summary>
    public List<Vector2> vertices = [];
    public Material? wallMaterial;

    public override void Generate()
    {
        var mesh = new ProceduralMesh(1);
        AddFacade(mesh);
        ApplyMesh(mesh.BakeMesh(calculateRenderData: true), wallMaterial is null ? [] : [wallMaterial]);
        if (Transform.Find("Roof") is { IsAlive: true } roof)
            roof.LocalPosition = new Vector3(0, floorHeight * floors, 0);
    }

    public void OnPropertyChanged() => Generate();

    private void AddFacade(ProceduralMesh mesh)
    {
        var (up, isFlipped) = (Vector3.UnitY * floorHeight * floors, IsFlipped());
        for (var i = 0; i < vertices.Count; i++)
        {
            var (from, to) = (vertices[i], vertices[(i + 1) % vertices.Count]);
            var (a, b) = (new Vector3(from.X, 0, from.Y), new Vector3(to.X, 0, to.Y));
            mesh.SetUVSpace(a, a - b, Vector3.UnitY, Vector2.One);
            if (isFlipped)
                mesh.AddQuad(b, a, a + up, b + up, 0);
            else
                mesh.AddQuad(a, b, b + up, a + up, 0);
        }
    }

    /// <summary>Whether the outline runs anticlockwise, seen from above. Walls face outwards in both cases.</summary>
    private bool IsFlipped()
    {
        if (vertices.Count == 0)
            return false;
        var center = vertices.Aggregate((sum, point) => sum + point) / vertices.Count;
        var sum = 0f;
        for (var i = 0; i < vertices.Count; i++)
        {
            var (a, b) = (vertices[i], vertices[(i + 1) % vertices.Count]);
            sum += (a.Y - center.Y) * (b.X - a.X) - (a.X - center.X) * (b.Y - a.Y);
        }
        return sum < 0;
    }
}
