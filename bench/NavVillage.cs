/*
 * Builds a test village twice over: as shapes for a navigation mesh, and as flat rectangles from
 * which distances are computed. The constructor adds the ground, then goes through a grid of 39 by
 * 39 cells and puts at most one building into each. AddHouse and AddSolid fill both Shapes and
 * solids, which must stay in step, since DistanceToWall looks at solids alone. The random numbers
 * come from one seeded dice, so a draw that is added or moved changes the buildings after it.
 */
namespace Bench;

/// <summary>Rolling ground with 1,500 buildings, a fifth of them with rooms behind a door. The same seed gives the same village.</summary>
public sealed class NavVillage
{
    public const float Size = 512;
    private const int perSide = 39;
    private const float pitch = Size / perSide;
    private readonly Dice dice = new(7);
    private readonly List<(Vector2 Center, Vector2 Half, float Yaw)>[] solids = new List<(Vector2, Vector2, float)>[perSide * perSide];

    public NavVillage()
    {
        Shapes.Add(MakeGround(), Matrix4x4.Identity);
        for (var i = 0; i < solids.Length; i++)
        {
            solids[i] = [];
            // Of 1,521 cells the 21 numbers 35, 107 and so on to 1475 are left out. Of the 1,500
            // that remain, 300 are multiples of 5 and become houses.
            if (i % 72 == 35)
                continue;       // leaves gaps, so that 1,500 buildings are left
            var center = new Vector2((i % perSide + 0.5f) * pitch + dice.Range(-1.5f, 1.5f), (i / perSide + 0.5f) * pitch + dice.Range(-1.5f, 1.5f));
            var size = new Vector3(dice.Range(5f, 8f), dice.Range(3f, 7f), dice.Range(5f, 8f));
            if (i % 5 == 0)
                AddHouse(i, center, size, dice.Range(0f, 360f));
            else
                AddSolid(i, center, new Vector2(size.X, size.Z), dice.Range(0f, 360f), size.Y);
            Buildings++;
        }
    }

    public NavShapes Shapes { get; } = new();
    public int Buildings { get; private set; }

    public static NavMeshSettings Settings => new("Infantry", new Vector3(Size / 2, 10, Size / 2), new Vector3(Size, 60, Size));

    public static float GroundAt(float x, float z) =>
        6 * MathF.Sin(x * 0.021f) * MathF.Cos(z * 0.017f) + 2.5f * MathF.Sin(x * 0.06f + 1) * MathF.Sin(z * 0.05f);

    /// <summary>Metres from a point to the nearest wall, up to a few metres; below 0 inside of a building.</summary>
    public float DistanceToWall(Vector3 point)
    {
        var least = 5f;
        int cellX = (int)(point.X / pitch), cellZ = (int)(point.Z / pitch);
        // The neighbouring cells are enough: a building two cells away has its centre at least 1.5
        // * 13.1 - 1.5 = 18.2 m off and reaches less than 6 m from there, which is beyond the 5 m
        // that least starts with. Bigger buildings or a higher limit may need more cells.
        for (var z = Math.Max(cellZ - 1, 0); z <= Math.Min(cellZ + 1, perSide - 1); z++)
            for (var x = Math.Max(cellX - 1, 0); x <= Math.Min(cellX + 1, perSide - 1); x++)
                foreach (var (center, half, yaw) in solids[z * perSide + x])
                {
                    // Turns the point into the rectangle's own axes. With a half size of (2, 3),
                    // an offset of (5, 7) gives (3, 4) and so 5 m; an offset of (1, 1) gives (-1,
                    // -2) and so -1, the depth below the nearest side.
                    var local = Vector2.Abs(Turn(new Vector2(point.X, point.Z) - center, -yaw)) - half;
                    least = MathF.Min(least, Vector2.Max(local, Vector2.Zero).Length() + MathF.Min(MathF.Max(local.X, local.Y), 0));
                }
        return least;
    }

    private void AddHouse(int cell, Vector2 center, Vector3 size, float yaw)
    {
        const float wall = 0.3f, door = 1.8f;
        var (x, z) = (size.X / 2 - wall / 2, size.Z / 2 - wall / 2);
        AddSolid(cell, center + Turn(new Vector2(-x, 0), yaw), new Vector2(wall, size.Z), yaw, 3);
        AddSolid(cell, center + Turn(new Vector2(x, 0), yaw), new Vector2(wall, size.Z), yaw, 3);
        AddSolid(cell, center + Turn(new Vector2(0, z), yaw), new Vector2(size.X, wall), yaw, 3);
        // For a width of 6, each piece beside the door is 2.1 wide with its middle at 1.95, so it
        // runs from 0.9 to 3.
        var rest = (size.X - door) / 2;
        AddSolid(cell, center + Turn(new Vector2((door + rest) / 2, -z), yaw), new Vector2(rest, wall), yaw, 3);
        AddSolid(cell, center + Turn(new Vector2(-(door + rest) / 2, -z), yaw), new Vector2(rest, wall), yaw, 3);
        // The roof goes to Shapes alone: in solids it would make the whole room count as the
        // inside of a wall.
        Shapes.AddBox(new Vector3(center.X, GroundAt(center.X, center.Y) + 4, center.Y), new Vector3(size.X, 0.3f, size.Z), yaw);
    }

    private void AddSolid(int cell, Vector2 center, Vector2 size, float yaw, float height)
    {
        solids[cell].Add((center, size / 2, yaw));
        Shapes.AddBox(new Vector3(center.X, GroundAt(center.X, center.Y) - 3, center.Y), new Vector3(size.X, height + 3, size.Y), yaw);
    }

    /// <summary>
    /// Turns (x, z) about the vertical axis: at 90 degrees (0, 1) becomes (1, 0). The negative
    /// angle undoes it.
    /// </summary>
    private static Vector2 Turn(Vector2 v, float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw * Maths.DegreesToRadians);
        return new Vector2(v.X * cos + v.Y * sin, v.Y * cos - v.X * sin);
    }

    private static Mesh MakeGround()
    {
        const int side = (int)Size + 1;
        var mesh = new Mesh { Positions = new Vector3[side * side], Triangles = new int[(side - 1) * (side - 1) * 6] };
        for (var i = 0; i < mesh.Positions.Length; i++)
            mesh.Positions[i] = new Vector3(i % side, GroundAt(i % side, i / side), i / side);
        var next = 0;
        for (var z = 0; z < side - 1; z++)
            for (var x = 0; x < side - 1; x++)
            {
                var a = z * side + x;
                foreach (var corner in (ReadOnlySpan<int>)[a, a + side, a + side + 1, a, a + side + 1, a + 1])
                    mesh.Triangles[next++] = corner;
            }
        return mesh;
    }
}
