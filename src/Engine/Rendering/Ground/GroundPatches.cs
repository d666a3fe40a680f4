namespace Engine;

/// <summary>
/// Chooses the squares of ground that are drawn: fine ones near the camera, and half as fine at each step outwards. The grid is a tree of
/// squares; where only a quarter of one is far enough away, that quarter is drawn alone.
/// </summary>
internal sealed class GroundPatches
{
    public const int Size = 16;
    private Terrain terrain = null!;
    private HeightGrid heights = null!;
    private Vector3 corner, cell;
    private View view;
    private uint layer;

    /// <summary>
    /// Squares that are drawn as a whole. X and Y are the first cell along x and z; Z is the level of detail: each level doubles the
    /// distance between the points of the grid.
    /// </summary>
    public List<Vector4> Whole { get; } = [];
    public List<Vector4> Quarters { get; } = [];

    /// <summary>Distance in metres up to which the ground is drawn as finely as possible.</summary>
    public static float ReachOf(Terrain terrain)
    {
        var side = terrain.Data.Size.X / (terrain.Data.HeightResolution - 1) * Size;
        return side * 3.4f * Math.Clamp(5 / terrain.PixelError, 0.8f, 4) * (Quality.Level == 2 ? 1.4f : 1);
    }

    public void Choose(Terrain of, in View seenBy)
    {
        Whole.Clear();
        Quarters.Clear();
        (terrain, view, heights, corner) = (of, seenBy, of.Data.Heights, of.Transform.Position);
        layer = 1u << of.Object.Layer;
        if ((view.Layers & layer) == 0)
            return;
        var data = of.Data;
        cell = new Vector3(data.Size.X / heights.Cells, data.Size.Y, data.Size.Z / heights.Cells);
        var top = BitOperations.Log2((uint)(heights.Cells / Size));
        Divide(0, 0, top, ReachOf(of) * (1 << top), isTop: true);
    }

    /// <summary>Forgets the terrain: otherwise the ground of an old level would stay in memory until the next one is drawn.</summary>
    public void Forget() => (terrain, heights) = (null!, null!);

    /// <summary>
    /// Divides a square part of the ground into squares that are drawn. False when all of it is so far away that a coarser grid will do.
    /// </summary>
    private bool Divide(int x, int z, int level, float reach, bool isTop = false)
    {
        var side = Size << level;
        var (low, high, rises) = MeasuresOf(x, z, side);
        var min = corner + new Vector3(x * cell.X, low * cell.Y, z * cell.Z);
        var max = corner + new Vector3((x + side) * cell.X, high * cell.Y, (z + side) * cell.Z);
        var distance = Vector3.Distance(Vector3.Clamp(view.Eye, min, max), view.Eye);
        if (distance > reach && !isTop)
            return false;
        var sphere = new Vector4((min + max) / 2, (max - min).Length() / 2);
        if (!view.Sees(sphere) || view.Fall is { } shadow && !(shadow.IsThrownBy(rises) && shadow.IsSeen(sphere)))
            return true;
        if (level == 0 || distance > reach / 2)
        {
            Whole.Add(new Vector4(x, z, level, 0));
            return true;
        }
        var half = side / 2;
        for (var i = 0; i < 4; i++)
        {
            int childX = x + (i & 1) * half, childZ = z + (i >> 1) * half;
            if (!Divide(childX, childZ, level - 1, reach / 2))
                Quarters.Add(new Vector4(childX, childZ, level, 0));
        }
        return true;
    }

    /// <summary>
    /// The lowest and the highest sample of a square, and its steepest slopes towards −x, x, −z and z, in metres of height per metre.
    /// </summary>
    private (float Low, float High, Vector4 Rises) MeasuresOf(int x, int z, int side)
    {
        if (side > Size * 4)
            return (heights.Lowest, heights.Highest, new Vector4(float.MaxValue));
        const int block = HeightGrid.BlockSize;
        float low = float.MaxValue, high = float.MinValue;
        var rises = Vector4.Zero;
        for (var blockZ = z / block; blockZ < (z + side) / block; blockZ++)
            for (var blockX = x / block; blockX < (x + side) / block; blockX++)
            {
                var at = blockZ * heights.Blocks + blockX;
                (low, high, rises) = (MathF.Min(low, heights.BlockLow[at]), MathF.Max(high, heights.BlockHigh[at]), Vector4.Max(rises, heights.BlockRises[at]));
            }
        return (low, high, rises * cell.Y / new Vector4(cell.X, cell.X, cell.Z, cell.Z));
    }
}
