namespace Engine;

/// <summary>Where a ray met the ground, in the units of the grid.</summary>
internal struct GroundHit
{
    public float Way;
    public float SlopeX, SlopeZ;
    public int CellX, CellZ;
    /// <summary>Whether the ray hit the triangle on the +x side of the cell's diagonal, rather than the one on the +z side.</summary>
    public bool LowerRight;
}

/// <summary>Tests rays against a <see cref="HeightGrid"/>: block by block at first, then cell by cell where the ray comes near the ground.</summary>
internal static class HeightGridRay
{
    /// <summary>Finds where a ray meets the ground from above.</summary>
    /// <param name="origin">Start of the ray: x and z in cells, y in the units of the heights.</param>
    /// <param name="tolerance">A start that is this far under the ground still counts as above it.</param>
    public static bool Cast(HeightGrid grid, Vector3 origin, Vector3 direction, float reach, float tolerance, out GroundHit hit)
    {
        hit = default;
        float from = 0, to = reach;
        if (!Clip(origin.X, direction.X, grid.Cells, ref from, ref to) || !Clip(origin.Z, direction.Z, grid.Cells, ref from, ref to))
            return false;
        if (direction.Y < 0)
            from = float.MaxNative(from, (grid.Highest - origin.Y) / direction.Y);
        else if (origin.Y > grid.Highest)
            return false;
        else if (direction.Y > 0)
            to = float.MinNative(to, (grid.Highest - origin.Y) / direction.Y);
        if (!(from <= to))
            return false;

        const float size = HeightGrid.BlockSize;
        var walk = new GridWalk(origin.X / size, origin.Z / size, direction.X / size, direction.Z / size, from, grid.Blocks);
        while (true)
        {
            var next = float.MinNative(walk.Next, to);
            float enter = origin.Y + direction.Y * walk.Way, leave = origin.Y + direction.Y * next;
            if (float.MinNative(enter, leave) <= grid.BlockHigh[walk.Z * grid.Blocks + walk.X] + tolerance && CastCells(grid, origin, direction, walk.Way, next, tolerance, ref hit))
                return true;
            if (next >= to || !walk.Step())
                return false;
        }
    }

    private static bool CastCells(HeightGrid grid, Vector3 origin, Vector3 direction, float from, float to, float tolerance, ref GroundHit hit)
    {
        var walk = new GridWalk(origin.X, origin.Z, direction.X, direction.Z, from, grid.Cells);
        while (true)
        {
            var end = float.MinNative(walk.Next, to);
            float inX = origin.X - walk.X, inZ = origin.Z - walk.Z;
            float side = inX - inZ, sideRise = direction.X - direction.Z;         // 0 or more in the lower right triangle
            var crossing = sideRise != 0 ? -side / sideRise : float.PositiveInfinity;
            var start = walk.Way;
            var stop = crossing > start && crossing < end ? crossing : end;
            while (true)
            {
                var lowerRight = side + sideRise * (start + stop) * 0.5f >= 0;
                grid.Plane(walk.X, walk.Z, lowerRight, out var corner, out var slopeX, out var slopeZ);
                // The ray's height above the plane, after a distance "way", is above + rise * way.
                var above = origin.Y - (corner + slopeX * inX + slopeZ * inZ);
                var rise = direction.Y - (slopeX * direction.X + slopeZ * direction.Z);
                if (above + rise * start >= -tolerance && above + rise * stop < 0)
                {
                    hit = new GroundHit
                    {
                        Way = Math.Clamp(-above / rise, start, stop), SlopeX = slopeX, SlopeZ = slopeZ, CellX = walk.X, CellZ = walk.Z, LowerRight = lowerRight,
                    };
                    return true;
                }
                if (stop >= end)
                    break;
                start = stop;
                stop = end;
            }
            if (end >= to || !walk.Step())
                return false;
        }
    }

    private static bool Clip(float place, float direction, int cells, ref float from, ref float to)
    {
        if (direction == 0)
            return place >= 0 && place <= cells;
        float a = -place / direction, b = (cells - place) / direction;
        from = float.MaxNative(from, float.MinNative(a, b));
        to = float.MinNative(to, float.MaxNative(a, b));
        return from <= to;
    }

    /// <summary>Walks along a ray from one cell to the next.</summary>
    private struct GridWalk
    {
        public int X, Z;
        public float Way;
        private readonly int stepX, stepZ, count;
        private readonly float acrossX, acrossZ;
        private float nextX, nextZ;

        public GridWalk(float x, float z, float directionX, float directionZ, float way, int count)
        {
            this.count = count;
            Way = way;
            X = Math.Clamp((int)(x + directionX * way), 0, count - 1);
            Z = Math.Clamp((int)(z + directionZ * way), 0, count - 1);
            stepX = directionX > 0 ? 1 : -1;
            stepZ = directionZ > 0 ? 1 : -1;
            var (inverseX, inverseZ) = (1 / directionX, 1 / directionZ);
            acrossX = MathF.Abs(inverseX);
            acrossZ = MathF.Abs(inverseZ);
            // When a ray runs almost along a line between cells, rounding may put its start into the cell behind the line: then the first
            // step has no length.
            nextX = directionX != 0 ? MathF.Max(((directionX > 0 ? X + 1 : X) - x) * inverseX, way) : float.PositiveInfinity;
            nextZ = directionZ != 0 ? MathF.Max(((directionZ > 0 ? Z + 1 : Z) - z) * inverseZ, way) : float.PositiveInfinity;
        }

        public readonly float Next => float.MinNative(nextX, nextZ);

        public bool Step()
        {
            if (nextX < nextZ)
            {
                X += stepX;
                Way = nextX;
                nextX += acrossX;
                return (uint)X < (uint)count;
            }
            Z += stepZ;
            Way = nextZ;
            nextZ += acrossZ;
            return (uint)Z < (uint)count;
        }
    }
}
