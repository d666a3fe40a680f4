namespace Game;

/// <summary>Draws a ring, a part of one, or a disc that lies flat on its object, to show how far something reaches.</summary>
public sealed class CircleRenderer : Component, IAllowInPrefabRenderer
{
    public int pointsPerRevolution = 64;
    public float radius = 1;
    /// <summary>Degrees that the ring or its part covers; below 0 it runs the other way round.</summary>
    public float sliceAngle = 360;
    public bool isFilled;
    public Color color = Color.White;
    /// <summary>The material of a disc; rings need none.</summary>
    public Material? material;
    private readonly Mesh circleMesh = new() { Name = "circle" };
    private (int, float, float, bool, Color, Material?) drawn;
    private LineRenderer lineRenderer = null!;
    private ModelRenderer meshRenderer = null!;

    /// <summary>Points along a circle or a part of it, from the x axis on. The last point of a whole circle is the first again.</summary>
    public static Vector3[] PointsOnCircle(float radius, float sliceAngle, int pointsPerRevolution)
    {
        var angle = MathF.Abs(sliceAngle);
        if (angle > 360)
            angle = MathF.Abs(sliceAngle - MathF.Floor(sliceAngle / 360) * 360);
        var points = new Vector3[Math.Max(0, (int)MathF.Round(Math.Min(angle, 360) / 360 * pointsPerRevolution))];
        var step = MathF.CopySign(MathF.Tau / (pointsPerRevolution - 1), sliceAngle);
        for (var i = 0; i < points.Length; i++)
            points[i] = new Vector3(radius * MathF.Cos(i * step), 0, radius * MathF.Sin(i * step));
        return points;
    }

    public void Draw()
    {
        drawn = Settings;
        var points = PointsOnCircle(radius, sliceAngle, pointsPerRevolution);
        (lineRenderer.Enabled, meshRenderer.Enabled) = (!isFilled, isFilled);
        if (isFilled)
        {
            FillMesh(points);
            meshRenderer.Tint = color;
            return;
        }
        lineRenderer.Loop = sliceAngle >= 360;
        lineRenderer.Material!.Color = color;       // the line's own colours say whether its thing is chosen
        lineRenderer.Positions = points;
    }

    protected override void OnCreated()
    {
        lineRenderer = this.GetOrCreateComponent<LineRenderer>();
        (lineRenderer.UseWorldSpace, lineRenderer.Material) = (false, new Material());
        meshRenderer = this.GetOrCreateComponent<ModelRenderer>();
        (meshRenderer.Mesh, meshRenderer.Shadows, meshRenderer.ReceivesShadows) = (circleMesh, ShadowMode.Off, false);
        if (material is not null)
            meshRenderer.SharedMaterials = [material];
    }

    protected override void OnEnabled() => Draw();

    protected override void OnFrame()
    {
        if (drawn != Settings)
            Draw();
    }

    private (int, float, float, bool, Color, Material?) Settings => (pointsPerRevolution, radius, sliceAngle, isFilled, color, material);

    /// <summary>Builds a disc, or a slice of one, from triangles around the middle.</summary>
    private void FillMesh(Vector3[] points)
    {
        var triangles = new List<int>();
        for (var i = 1; i < points.Length + (sliceAngle >= 360 ? 1 : 0); i++)
            triangles.AddRange([0, i % points.Length + 1, i]);
        (circleMesh.Positions, circleMesh.Triangles) = ([Vector3.Zero, .. points], [.. triangles]);
        circleMesh.Normals = [.. Enumerable.Repeat(Vector3.UnitY, circleMesh.Positions.Length)];
        circleMesh.Changed();
    }
}
