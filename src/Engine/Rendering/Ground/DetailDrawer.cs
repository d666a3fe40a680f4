/*
 * Prepare turns the terrains in view into a list of calls, and DrawSolid plays that list back, so
 * Prepare has to run first for the same picture. For each terrain FindBlocks lists the blocks
 * within reach; Gather then copies the plants of the blocks in a form's range of distances into
 * the picture's instances. A call remembers where its rows start and how many there are.
 */
using Silk.NET.OpenGL;

namespace Engine;

/// <summary>Draws the grass, flowers and stones of all terrains, with one call for each level of detail of a model.</summary>
internal sealed class DetailDrawer : Drawer
{
    private readonly record struct Call(Terrain Terrain, Meadow Meadow, PlantForm Form, int FirstRow, int Count);

    private readonly List<Call> calls = [];
    /// <summary>
    /// Holds the blocks of one terrain at a time; the next FindBlocks replaces them.
    /// </summary>
    private readonly List<(int X, int Z, float Distance)> blocks = [];
    /// <summary>
    /// Entry i belongs to the meadow's kind i, the same index that each plant carries in its Z.
    /// DrawSolid refills the entries in use before each draw.
    /// </summary>
    private readonly Vector4[] sizes = new Vector4[Meadow.MostKinds], healthy = new Vector4[Meadow.MostKinds], dry = new Vector4[Meadow.MostKinds];

    public override void Prepare(Picture picture)
    {
        calls.Clear();
        for (var i = 0; i < Terrain.Active.Count; i++)
        {
            var terrain = Terrain.Active[i];
            if (terrain.DetailDensity <= 0 || (picture.View.Layers & 1u << terrain.Object.Layer) == 0 || picture.Camera.IsOrthographic)
                continue;
            FindBlocks(picture.View, terrain);
            foreach (var meadow in Meadow.Of(terrain.Data))
                foreach (var form in meadow.Forms)
                    Gather(picture, terrain, meadow, form);
        }
    }

    public override void DrawSolid(Picture picture)
    {
        var gl = Card.Gl;
        foreach (var (terrain, meadow, form, firstRow, count) in calls)
        {
            var data = terrain.Data;
            var shader = ShaderProgram.Get("detail", meadow.IsGrass ? "BLADE" : "").Use();
            GroundDrawer.CopyOf(data).Set(shader, terrain.Transform.Position, 0);
            shader.Set(form.Material ?? Material.Usual);
            for (var i = 0; i < meadow.Kinds.Length; i++)
            {
                var kind = data.Details[meadow.Kinds[i]];
                (sizes[i], healthy[i], dry[i]) = (new Vector4(kind.MinSize, kind.MaxSize.X, kind.MaxSize.Y), kind.HealthyColor.ToVector(), kind.DryColor.ToVector());
            }
            shader.Set("sizes", sizes);
            shader.Set("healthy", healthy);
            shader.Set("dry", dry);
            shader.Set("reach", new Vector4(ReachOf(terrain), ShareOf(terrain), data.DetailResolution, form.To / picture.View.Nearness));
            shader.SetFirstRow(firstRow);
            if (meadow.IsGrass)
                gl.Disable(EnableCap.CullFace);
            else
                gl.Enable(EnableCap.CullFace);
            gl.FrontFace(FrontFaceDirection.CW);
            MeshBuffer.Of(form.Mesh).Draw(0, count);
        }
    }

    /// <summary>
    /// A grass quality of 0 still leaves 40% of the distance: 100 m becomes 40 m, and 70 m at a
    /// quality of 0.5.
    /// </summary>
    private static float ReachOf(Terrain terrain) => terrain.DetailDistance * (0.4f + 0.6f * Quality.Grass);

    private static float ShareOf(Terrain terrain) => terrain.DetailDensity * Quality.Grass;

    /// <summary>Finds the blocks of plants that the camera sees, and how near each of them comes.</summary>
    private void FindBlocks(in View view, Terrain terrain)
    {
        blocks.Clear();
        var data = terrain.Data;
        var count = data.DetailResolution / Meadow.Block;
        var corner = terrain.Transform.Position;
        var side = new Vector2(data.Size.X, data.Size.Z) / count;
        var reach = ReachOf(terrain);
        // The eye in units of blocks from the terrain's corner, so that the loops below visit just
        // the square of blocks around it. With the eye at 10.5 and a reach of 3 blocks they run
        // from 7 to 13.
        var eye = (view.Eye - corner) / new Vector3(side.X, 1, side.Y);
        for (var z = Math.Max((int)(eye.Z - reach / side.Y), 0); z <= Math.Min(eye.Z + reach / side.Y, count - 1); z++)
            for (var x = Math.Max((int)(eye.X - reach / side.X), 0); x <= Math.Min(eye.X + reach / side.X, count - 1); x++)
            {
                var middle = corner + new Vector3((x + 0.5f) * side.X, 0, (z + 0.5f) * side.Y);
                middle.Y = terrain.HeightAt(middle);
                // Subtracting half the diagonal estimates the distance to the nearest edge rather
                // than the middle; it is 0 when the eye is within the block.
                var distance = Math.Max(Vector3.Distance(middle, view.Eye) - side.Length() * 0.5f, 0);
                // Half the diagonal would just enclose a flat block. Three quarters leave room for
                // slopes and for the height of the plants.
                if (distance < reach && view.Sees(new Vector4(middle, side.Length() * 0.75f)))
                    blocks.Add((x, z, distance));
            }
    }

    private void Gather(Picture picture, Terrain terrain, Meadow meadow, PlantForm form)
    {
        var first = picture.Instances.Count;
        var (from, to) = (form.From / picture.View.Nearness, form.To / picture.View.Nearness);
        foreach (var (x, z, distance) in blocks)
        {
            // The upper limit is excluded, so a block exactly on a limit shared by two forms is
            // drawn in the farther one only.
            if (distance < from || distance >= to)
                continue;
            // The shader lets plants end in the same way: some at three fifths of the reach, the last at its end.
            var share = ShareOf(terrain) * Math.Clamp((1 - distance / ReachOf(terrain)) / 0.4f, 0, 1);
            var plants = meadow.In(x, z);
            // A block's plants are sorted by how long they stay, so cutting off the end thins them
            // evenly. Ten plants at a share of 0.25 leave 3. The minimum matters when the density
            // lifts the share above 1.
            plants = plants[..Math.Min((int)MathF.Ceiling(plants.Length * share), plants.Length)];
            plants.CopyTo(picture.Instances.Add(plants.Length));
        }
        if (picture.Instances.Count > first)
            calls.Add(new Call(terrain, meadow, form, first, picture.Instances.Count - first));
    }
}
