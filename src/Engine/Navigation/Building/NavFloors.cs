namespace Engine;

/// <summary>
/// The floor cells of one tile: small squares on which somebody can stand. Each is as large as one column of a <see cref="NavHeightField"/>,
/// which may contain several, one above the other. Each cell knows the neighbours that can be reached in one step. Directions: 0 is -x, 1 is
/// +z, 2 is +x, 3 is -z.
/// </summary>
internal sealed class NavFloors
{
    private const float outside = float.MaxValue;
    private static readonly int[] stepX = [-1, 0, 1, 0], stepZ = [0, 1, 0, -1];

    private readonly float top, climb, headroom;
    private readonly int width;
    private float[] ceilings;
    private byte[] distances;

    /// <summary>Number of the first floor cell in each column. A last entry marks the end of the last column.</summary>
    public readonly int[] First;
    public int Count { get; private set; }
    public float[] Heights;
    public int[] Columns;
    /// <summary>Four entries for each floor cell: its neighbours in the four directions, -1 where a step is not possible.</summary>
    public int[] Beside;
    /// <summary>For each floor cell, whether it is kept; false if it is too close to an edge or a wall to walk on.</summary>
    public bool[] Kept;

    /// <summary>Makes arrays large enough for the floor cells of one tile.</summary>
    /// <param name="top">Height in metres. Floor cells higher than this, or lower than 0, lie outside the box that is scanned.</param>
    public NavFloors(int width, float top, float climb, float headroom)
    {
        this.top = top;
        // Otherwise two floor cells in the same column could both be one step away from a third one.
        this.climb = MathF.Min(climb, headroom * 0.49f);
        this.headroom = headroom;
        this.width = width;
        First = new int[width * width + 1];
        var room = width * width * 2;
        ceilings = new float[room];
        distances = new byte[room];
        Heights = new float[room];
        Columns = new int[room];
        Beside = new int[room * 4];
        Kept = new bool[room];
    }

    public void Build(NavHeightField field, int margin)
    {
        Count = 0;
        for (var column = 0; column < field.Lowest.Length; column++)
        {
            First[column] = Count;
            for (var at = field.Lowest[column]; at >= 0; at = field.Spans[at].Above)
            {
                ref readonly var span = ref field.Spans[at];
                var ceiling = span.Above >= 0 ? field.Spans[span.Above].Bottom : outside;
                if (span.Walkable && ceiling - span.Top >= headroom && span.Top >= -1e-3f && span.Top <= top)
                    Add(column, span.Top, ceiling);
            }
        }
        First[^1] = Count;
        Connect();
        KeepAwayFromEdges(margin);
    }

    public static (int X, int Z) Step(int direction) => (stepX[direction], stepZ[direction]);

    private void Add(int column, float height, float ceiling)
    {
        if (Count == Heights.Length)
        {
            var room = Count * 2;
            Array.Resize(ref ceilings, room);
            Array.Resize(ref distances, room);
            Array.Resize(ref Heights, room);
            Array.Resize(ref Columns, room);
            Array.Resize(ref Beside, room * 4);
            Array.Resize(ref Kept, room);
        }
        Heights[Count] = height;
        ceilings[Count] = ceiling;
        Columns[Count] = column;
        Count++;
    }

    private void Connect()
    {
        Array.Fill(Beside, -1, 0, Count * 4);
        for (var floor = 0; floor < Count; floor++)
        {
            var column = Columns[floor];
            if (column % width != 0)
                Connect(floor, column - 1, 0);
            if (column >= width)
                Connect(floor, column - width, 3);
        }
    }

    private void Connect(int floor, int column, int direction)
    {
        for (var other = First[column]; other < First[column + 1]; other++)
        {
            var isStep = MathF.Abs(Heights[other] - Heights[floor]) <= climb;
            if (!isStep || MathF.Min(ceilings[other], ceilings[floor]) - MathF.Max(Heights[other], Heights[floor]) < headroom)
                continue;
            Beside[floor * 4 + direction] = other;
            Beside[other * 4 + (direction ^ 2)] = floor;
            return;
        }
    }

    /// <summary>Leaves out floor cells too close to an edge or wall.</summary>
    /// <param name="margin">Least distance in half cells; a diagonal step counts as three.</param>
    private void KeepAwayFromEdges(int margin)
    {
        if (margin <= 0)
        {
            Array.Fill(Kept, true, 0, Count);
            return;
        }
        for (var floor = 0; floor < Count; floor++)
            distances[floor] = IsAtEdge(floor) ? (byte)0 : byte.MaxValue;
        if (margin > 2)
        {
            // Two passes, one in each direction, carry the distances over the whole field.
            for (var floor = 0; floor < Count; floor++)
                Approach(floor, 0, 3);
            for (var floor = Count - 1; floor >= 0; floor--)
                Approach(floor, 2, 1);
        }
        for (var floor = 0; floor < Count; floor++)
            Kept[floor] = distances[floor] >= margin;
    }

    private bool IsAtEdge(int floor)
    {
        var at = floor * 4;
        if ((Beside[at] | Beside[at + 1] | Beside[at + 2] | Beside[at + 3]) >= 0)
            return false;
        // The edge of the field is no real edge: the ground goes on there.
        var x = Columns[floor] % width;
        var z = Columns[floor] / width;
        return Beside[at] < 0 && x > 0 || Beside[at + 1] < 0 && z < width - 1 || Beside[at + 2] < 0 && x < width - 1 || Beside[at + 3] < 0 && z > 0;
    }

    private void Approach(int floor, int along, int across)
    {
        int distance = distances[floor];
        if (distance == 0)
            return;
        var side = Beside[floor * 4 + along];
        if (side >= 0)
        {
            distance = Math.Min(distance, distances[side] + 2);
            var corner = Beside[side * 4 + across];
            if (corner >= 0)
                distance = Math.Min(distance, distances[corner] + 3);
        }
        side = Beside[floor * 4 + across];
        if (side >= 0)
        {
            distance = Math.Min(distance, distances[side] + 2);
            var corner = Beside[side * 4 + (along ^ 2)];
            if (corner >= 0)
                distance = Math.Min(distance, distances[corner] + 3);
        }
        distances[floor] = (byte)distance;
    }
}
