namespace Engine;

/// <summary>
/// A connected part of a tile's ground in which no floor cell lies above another, so that it can be treated as a flat map. A bridge and the
/// road below it belong to different regions, which are linked where one can walk from one to the other.
/// </summary>
internal sealed class NavRegion(NavFloors floors, int width, int border)
{
    private readonly NavHeap storeys = new();
    private int[] regionOfFloor = [];
    private readonly int[] regionOfColumn = new int[width * width];
    private readonly int[] floorOfColumn = new int[width * width];
    private int number, sizeX, sizeZ;

    /// <summary>The floor cells that belong to the region, by their numbers in <see cref="NavFloors"/>.</summary>
    public readonly List<int> Members = [];
    public bool HasOpenEdge { get; private set; }

    /// <summary>Prepares for a new tile with this many cells along x and z.</summary>
    public void Start(int cellsX, int cellsZ)
    {
        (sizeX, sizeZ) = (cellsX, cellsZ);
        number = 0;
        if (regionOfFloor.Length < floors.Count)
            regionOfFloor = new int[floors.Kept.Length];
        Array.Clear(regionOfFloor, 0, floors.Count);
        Array.Clear(regionOfColumn);
    }

    /// <summary>Whether a region can start from a floor cell: it lies in the tile and in no region yet.</summary>
    public bool IsFree(int floor) => floors.Kept[floor] && regionOfFloor[floor] == 0 && IsInTile(floors.Columns[floor]);

    /// <summary>
    /// Starts a new region at a floor cell and adds all cells that belong to it. If two storeys lie above each other, the lower one comes
    /// first, so that the border between the regions runs straight along the edge of the upper one.
    /// </summary>
    public void Grow(int start)
    {
        number++;
        Members.Clear();
        HasOpenEdge = false;
        Take(start);
        for (var i = 0; i < Members.Count || TakeLowestStorey(); i++)
        {
            var floor = Members[i];
            for (var direction = 0; direction < 4; direction++)
            {
                var next = floors.Beside[floor * 4 + direction];
                if (next < 0 || !floors.Kept[next] || regionOfFloor[next] == number)
                    continue;
                if (!IsFree(next))
                    HasOpenEdge = true;
                else if (IsOneOfSeveral(next))
                    storeys.Push((uint)((floors.Heights[next] + 1) * 100), next);
                else if (Fits(next))
                    Take(next);
                else
                    HasOpenEdge = true;
            }
        }
    }

    /// <summary>What lies between a floor cell of the region and its neighbour; <see cref="NavEdge.Free"/> inside of the region.</summary>
    public NavEdge EdgeOf(int floor, int direction)
    {
        var next = floors.Beside[floor * 4 + direction];
        return next < 0 || !floors.Kept[next] ? NavEdge.Wall : regionOfFloor[next] == number ? NavEdge.Free : NavEdge.Open;
    }

    /// <summary>Height of the ground at a point where four cells meet, in the tile's coordinates.</summary>
    public float HeightAt(int x, int z)
    {
        // The four floor cells around the point, in a ring. Those outside of the region are found from a neighbour in it.
        Span<int> ring = stackalloc int[4];
        for (var i = 0; i < 4; i++)
            ring[i] = FloorAt(x - (i is 0 or 1 ? 1 : 0), z - (i is 0 or 3 ? 1 : 0));
        for (var turn = 0; turn < 2; turn++)
        {
            // From cell i, the next one in the ring lies in direction i + 1, the one before in direction i + 2.
            for (var i = 0; i < 4; i++)
            {
                if (ring[i] < 0)
                    continue;
                if (ring[i + 1 & 3] < 0)
                    ring[i + 1 & 3] = floors.Beside[ring[i] * 4 + (i + 1 & 3)];
                if (ring[i + 3 & 3] < 0)
                    ring[i + 3 & 3] = floors.Beside[ring[i] * 4 + (i + 2 & 3)];
            }
        }

        var known = 0;
        var sum = 0f;
        foreach (var floor in ring)
        {
            if (floor < 0)
                continue;
            known++;
            sum += floors.Heights[floor];
        }
        if (known == 0)
            return float.NaN;
        if (known < 4)
            return sum / known;
        // The height of a floor cell is that of its highest point; on a slope, this point lies half a cell uphill.
        var (a, b, c, d) = (floors.Heights[ring[0]], floors.Heights[ring[1]], floors.Heights[ring[2]], floors.Heights[ring[3]]);
        return sum / 4 - (MathF.Abs(c + d - a - b) + MathF.Abs(b + c - a - d)) / 4;
    }

    private bool IsInTile(int column) => (uint)(column % width - border) < (uint)sizeX && (uint)(column / width - border) < (uint)sizeZ;

    private int FloorAt(int x, int z)
    {
        if ((uint)x >= (uint)sizeX || (uint)z >= (uint)sizeZ)
            return -1;
        var column = (z + border) * width + x + border;
        return regionOfColumn[column] == number ? floorOfColumn[column] : -1;
    }

    private bool IsOneOfSeveral(int floor)
    {
        var column = floors.Columns[floor];
        return floors.First[column + 1] - floors.First[column] > 1;
    }

    private bool TakeLowestStorey()
    {
        while (storeys.Count > 0)
        {
            var (_, floor) = storeys.Pop();
            if (regionOfFloor[floor] == number)
                continue;
            if (Fits(floor))
            {
                Take(floor);
                return true;
            }
            HasOpenEdge = true;
        }
        return false;
    }

    private void Take(int floor)
    {
        regionOfFloor[floor] = number;
        regionOfColumn[floors.Columns[floor]] = number;
        floorOfColumn[floors.Columns[floor]] = floor;
        Members.Add(floor);
    }

    /// <summary>
    /// Whether a floor cell can belong to the region. It cannot if the region already has a cell above or below it, or one beside it that is
    /// too high or too low to be reached in one step.
    /// </summary>
    private bool Fits(int floor)
    {
        var column = floors.Columns[floor];
        if (regionOfColumn[column] == number)
            return false;
        for (var direction = 0; direction < 4; direction++)
        {
            var (x, z) = NavFloors.Step(direction);
            var beside = column + z * width + x;
            if (regionOfColumn[beside] == number && floorOfColumn[beside] != floors.Beside[floor * 4 + direction])
                return false;
            // This also holds for cells that meet at a corner: a point cannot have the heights of two storeys.
            var (acrossX, acrossZ) = NavFloors.Step(direction + 1 & 3);
            beside += acrossZ * width + acrossX;
            if (regionOfColumn[beside] == number && !MeetsAtCorner(floor, direction, floorOfColumn[beside]))
                return false;
        }
        return true;
    }

    /// <summary>Whether two steps lead from one floor cell to another: one in the given direction and one in the next direction.</summary>
    private bool MeetsAtCorner(int floor, int direction, int other)
    {
        var across = direction + 1 & 3;
        var (one, two) = (floors.Beside[floor * 4 + direction], floors.Beside[floor * 4 + across]);
        return one >= 0 && floors.Beside[one * 4 + across] == other || two >= 0 && floors.Beside[two * 4 + direction] == other;
    }
}
