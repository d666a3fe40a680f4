using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws grass, flowers and stones of all terrains: one call for each kind. The card finds the single places by itself.</summary>
internal sealed class DetailDrawer : Drawer
{
    private readonly record struct Call(Terrain Terrain, int Detail, int FirstRow, int Rows);

    private static readonly ConditionalWeakTable<TerrainData, DetailCopy[]> copies = [];
    private static readonly Mesh tuft = MakeTuft();
    private readonly List<Call> calls = [];

    public override void Prepare(Picture picture)
    {
        calls.Clear();
        for (var i = 0; i < Terrain.Active.Count; i++)
        {
            var terrain = Terrain.Active[i];
            if (terrain.DetailDensity <= 0 || (picture.View.Layers & 1u << terrain.Object.Layer) == 0 || picture.Camera.IsOrthographic)
                continue;
            for (var detail = 0; detail < terrain.Data.Details.Count; detail++)
                Gather(picture, terrain, detail);
        }
    }

    public override void DrawSolid(Picture picture)
    {
        var gl = Card.Gl;
        foreach (var call in calls)
        {
            var (terrain, data) = (call.Terrain, call.Terrain.Data);
            var kind = data.Details[call.Detail];
            var form = FormOf(kind);
            var shader = ShaderProgram.Get("detail", form is null ? "BLADE" : "").Use();
            GroundDrawer.CopyOf(data).Set(shader, terrain.Transform.Position, 0);
            CopiesOf(data)[call.Detail].Bind();
            shader.Set(form?.Materials.FirstOrDefault() ?? Material.Usual);
            shader.Set("sizes", new Vector4(kind.MinSize, kind.MaxSize.X, kind.MaxSize.Y));
            shader.Set("healthy", kind.HealthyColor.ToVector());
            shader.Set("dry", kind.DryColor.ToVector());
            shader.Set("reach", new Vector4(ReachOf(terrain), terrain.DetailDensity * Quality.Grass, data.DetailResolution, 0));
            shader.SetFirstRow(call.FirstRow);
            if (form is null)
                gl.Disable(EnableCap.CullFace);
            else
                gl.Enable(EnableCap.CullFace);
            gl.FrontFace(FrontFaceDirection.CW);
            MeshBuffer.Of(form?.Mesh ?? tuft).Draw(0, call.Rows * DetailCopy.Block * DetailCopy.Block);
        }
    }

    private static float ReachOf(Terrain terrain) => terrain.DetailDistance * (0.4f + 0.6f * Quality.Grass);

    private static ModelForm? FormOf(TerrainDetail kind) =>
        kind.Model.EndsWith(".glb", StringComparison.Ordinal) && Content.Load<Model>(kind.Model) is { } model ? ModelForms.Of(model).FirstOrDefault() : null;

    private static DetailCopy[] CopiesOf(TerrainData data)
    {
        if (copies.TryGetValue(data, out var known) && known.Length == data.Details.Count)
            return known;
        known = new DetailCopy[data.Details.Count];
        for (var i = 0; i < known.Length; i++)
            known[i] = new DetailCopy(data, i);
        copies.AddOrUpdate(data, known);
        return known;
    }

    /// <summary>A row for each block near the camera and each plant that its fullest cell has.</summary>
    private void Gather(Picture picture, Terrain terrain, int detail)
    {
        var data = terrain.Data;
        var copy = CopiesOf(data)[detail];
        var corner = terrain.Transform.Position;
        var side = new Vector2(data.Size.X, data.Size.Z) / copy.Blocks;
        var reach = ReachOf(terrain);
        var eye = (picture.View.Eye - corner) / new Vector3(side.X, 1, side.Y);
        var first = picture.Instances.Count;
        for (var z = Math.Max((int)(eye.Z - reach / side.Y), 0); z <= Math.Min(eye.Z + reach / side.Y, copy.Blocks - 1); z++)
            for (var x = Math.Max((int)(eye.X - reach / side.X), 0); x <= Math.Min(eye.X + reach / side.X, copy.Blocks - 1); x++)
            {
                var count = (int)MathF.Ceiling(copy.MostIn(x, z) * terrain.DetailDensity * Quality.Grass);
                if (count == 0)
                    continue;
                var middle = corner + new Vector3((x + 0.5f) * side.X, 0, (z + 0.5f) * side.Y);
                middle.Y = terrain.HeightAt(middle);
                if (Vector3.Distance(middle, picture.View.Eye) > reach + side.X || !picture.View.Sees(new Vector4(middle, side.Length() * 0.75f)))
                    continue;
                for (var i = 0; i < count; i++)
                    picture.Instances.Add(1)[0] = new Vector4(x * DetailCopy.Block, z * DetailCopy.Block, i, 0);
            }
        if (picture.Instances.Count > first)
            calls.Add(new Call(terrain, detail, first, picture.Instances.Count - first));
    }

    /// <summary>Eleven bent blades that lean apart, one metre high.</summary>
    private static Mesh MakeTuft()
    {
        var positions = new List<Vector3>();
        var triangles = new List<int>();
        for (var i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var outward = new Vector3(cos, 0, sin);
            var side = new Vector3(-sin, 0, cos) * 0.034f;
            var root = outward * (0.05f + 0.035f * i);
            var height = 0.62f + 0.38f * (i * 7 % 11) / 10f;
            var first = positions.Count;
            positions.AddRange([root - side, root + side, root + outward * 0.10f - side * 0.8f + Vector3.UnitY * height * 0.55f,
                root + outward * 0.10f + side * 0.8f + Vector3.UnitY * height * 0.55f, root + outward * 0.28f + Vector3.UnitY * height]);
            triangles.AddRange([first, first + 2, first + 1, first + 1, first + 2, first + 3, first + 2, first + 4, first + 3]);
        }
        var mesh = new Mesh { Name = "tuft", Positions = [.. positions], Triangles = [.. triangles] };
        mesh.Changed();
        return mesh;
    }
}
