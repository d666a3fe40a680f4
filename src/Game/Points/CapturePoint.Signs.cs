namespace Game;

/// <summary>The visible parts of the point in the level: a flag that rises with the control over it, and the edge of the zone.</summary>
public sealed partial class CapturePoint
{
    private const int EDGE_PIECES = 144;
    private const float EDGE_WIDTH = 0.14f, EDGE_HEIGHT = 0.08f, FLAG_SPEED = 3;

    /// <summary>
    /// The object that carries the flag up and down the pole: its height is <see cref="control"/> times the scale of its parent, which is as
    /// long as the pole.
    /// </summary>
    public Transform? flagParent;
    /// <summary>The edge of the zone. If it has no shape of its own, it gets one that follows the ground.</summary>
    public ModelRenderer? rangeCylinder;
    [State] public Renderer? flagRenderer;
    private Mesh? edge;
    private float edgeRange;

    private void PrepareSigns()
    {
        if (flagParent)
            flagRenderer = flagParent.Object.GetInChildren<Renderer>();
        if (rangeCylinder && rangeCylinder.Mesh is null && rangeCylinder.Model is null)
            edge = rangeCylinder.Mesh = new Mesh { Name = "edge", Positions = new Vector3[2 * EDGE_PIECES + 2], Colors = new Color[2 * EDGE_PIECES + 2], Uvs = new Vector2[2 * EDGE_PIECES + 2], Triangles = new int[12 * EDGE_PIECES] };
        ColorFlag();
        TintZone(owner);
    }

    private void HoistFlag()
    {
        if (!flagParent || MathF.Abs(control - flagParent.LocalPosition.Y) < 0.001f)
            return;
        var place = flagParent.LocalPosition;
        flagParent.LocalPosition = place with { Y = place.Y + (control - place.Y) * Math.Clamp(Clock.FrameTime * FLAG_SPEED, 0, 1) };
    }

    private void ColorFlag()
    {
        if (flagRenderer && RunForever.ins)
            flagRenderer.SharedMaterial = pendingOwner == 0 ? RunForever.ins.BlueFlag : RunForever.ins.RedFlag;
    }

    private void TintZone(int team)
    {
        if (rangeCylinder && rangeCylinder.Material is { } material)
            material.SetColor("_TintColor", team is 0 or 1 ? ColorScheme.SignColor(team) : Color.White);
    }

    /// <summary>
    /// Draws the edge of the zone, a thin line on the ground, which can be seen only at close range. It is drawn anew when a script has changed
    /// the size of the zone.
    /// </summary>
    private void DrawEdge()
    {
        if (edge is not { } mesh || edgeRange == captureRange || !rangeCylinder)
            return;
        edgeRange = captureRange;
        var place = rangeCylinder.Transform;
        for (var i = 0; i <= EDGE_PIECES; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / EDGE_PIECES);
            for (var side = 0; side < 2; side++)
            {
                var foot = Transform.Position + (captureRange - side * EDGE_WIDTH) * new Vector3(sin, 0, cos);
                if (Terrain.Active is [var ground, ..])
                    foot.Y = MathF.Max(ground.HeightAt(foot), foot.Y - captureFloor);
                mesh.Positions[2 * i + side] = place.ToLocalPoint(foot + EDGE_HEIGHT * Vector3.UnitY);
                mesh.Colors[2 * i + side] = Color.White;
                mesh.Uvs[2 * i + side] = new(side * EDGE_WIDTH, 0);
            }
        }
        for (var i = 0; i < EDGE_PIECES; i++)
        {
            var a = 2 * i;
            ReadOnlySpan<int> corners = [a, a + 1, a + 3, a, a + 3, a + 2, a, a + 3, a + 1, a, a + 2, a + 3];     // seen from both sides
            corners.CopyTo(mesh.Triangles.AsSpan(12 * i));
        }
        mesh.Changed();
    }
}
