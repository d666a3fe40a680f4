/*
 * Draws each terrain as many copies of two small grids, whose places GroundPatches chooses.
 * Prepare does this once for the camera and once for each shadow view, writes the places into the
 * picture's instances and notes their rows in a call. DrawShadows and DrawSolid later replay these
 * calls, so they depend on Prepare for the same picture. The textures come from a GroundCopy per
 * TerrainData, which DetailDrawer shares through CopyOf.
 */
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Draws all terrains: two calls for each, however large it is.</summary>
internal sealed class GroundDrawer : Drawer
{
    /// <summary>
    /// The rows of the whole squares come first and those of the quarters follow directly.
    /// </summary>
    private readonly record struct Call(Terrain Terrain, int FirstRow, int Whole, int Quarters);

    /// <summary>
    /// The weak table lets a copy go once nothing else holds its terrain data.
    /// </summary>
    private static readonly ConditionalWeakTable<TerrainData, GroundCopy> copies = [];
    private readonly GroundPatches patches = new();
    private readonly List<Call> calls = [];
    private readonly List<Call>[] shadowCalls = [[], [], []];
    /// <summary>
    /// A quarter has half the side of a whole square at the same level, so it needs half as many
    /// cells for the same spacing.
    /// </summary>
    private readonly Mesh whole = Grid(GroundPatches.Size), quarter = Grid(GroundPatches.Size / 2);

    public static GroundCopy CopyOf(TerrainData data) => copies.GetValue(data, static of => new GroundCopy(of));

    public override void Prepare(Picture picture)
    {
        Gather(picture, picture.View, calls);
        // All lists are emptied, as there may be fewer shadow views than last time and old calls
        // would point to rows of another picture.
        foreach (var cascade in shadowCalls)
            cascade.Clear();
        for (var i = 0; i < picture.Shadows.Count; i++)
            Gather(picture, picture.Shadows.Views[i], shadowCalls[i]);
    }

    public override void DrawShadows(Picture picture, int cascade) => Draw(shadowCalls[cascade], "DEPTH", "DEPTH");

    public override void DrawSolid(Picture picture) => Draw(calls, Quality.SoftShadows ? "SOFT" : "", Quality.SoftShadows ? "SOFT BUMPED" : "BUMPED");

    private void Gather(Picture picture, in View view, List<Call> into)
    {
        into.Clear();
        for (var i = 0; i < Terrain.Active.Count; i++)
        {
            // Choose replaces the lists of the previous terrain, so they are copied into the
            // instances before the next round.
            patches.Choose(Terrain.Active[i], view);
            into.Add(new Call(Terrain.Active[i], picture.Instances.Count, patches.Whole.Count, patches.Quarters.Count));
            foreach (var patch in patches.Whole)
                picture.Instances.Add(1)[0] = patch;
            foreach (var patch in patches.Quarters)
                picture.Instances.Add(1)[0] = patch;
        }
        patches.Forget();
    }

    private void Draw(List<Call> calls, string plain, string bumped)
    {
        if (calls.Count == 0)
            return;
        Card.Gl.Disable(Silk.NET.OpenGL.EnableCap.CullFace);
        foreach (var call in calls)
        {
            var copy = CopyOf(call.Terrain.Data);
            var shader = ShaderProgram.Get("terrain", copy.IsBumped ? bumped : plain).Use();
            copy.Set(shader, call.Terrain.Transform.Position, GroundPatches.ReachOf(call.Terrain));
            shader.SetFirstRow(call.FirstRow);
            MeshBuffer.Of(whole).Draw(0, call.Whole);
            shader.SetFirstRow(call.FirstRow + call.Whole);
            MeshBuffer.Of(quarter).Draw(0, call.Quarters);
        }
    }

    /// <summary>A flat grid with cells of one metre, split into triangles in the same way as those of <see cref="HeightGrid"/>.</summary>
    private static Mesh Grid(int cells)
    {
        // With 16 cells along a side there are 17 * 17 = 289 points and 16 * 16 * 6 = 1536
        // indices.
        var mesh = new Mesh { Name = "ground", Positions = new Vector3[(cells + 1) * (cells + 1)], Triangles = new int[cells * cells * 6] };
        for (var z = 0; z <= cells; z++)
            for (var x = 0; x <= cells; x++)
                mesh.Positions[z * (cells + 1) + x] = new Vector3(x, 0, z);
        var i = 0;
        for (var z = 0; z < cells; z++)
            for (var x = 0; x < cells; x++)
            {
                // In a grid of 16 cells the first cell has a = 0, b = 1, c = 17 and d = 18. Its
                // triangles 0, 17, 18 and 0, 18, 1 share the diagonal from a to d.
                int a = z * (cells + 1) + x, b = a + 1, c = a + cells + 1, d = c + 1;
                foreach (var corner in (ReadOnlySpan<int>)[a, c, d, a, d, b])
                    mesh.Triangles[i++] = corner;
            }
        mesh.Changed();
        return mesh;
    }
}
