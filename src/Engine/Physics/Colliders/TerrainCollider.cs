namespace Engine;

/// <summary>
/// Makes the ground solid. Without data of its own it takes that of the <see cref="Terrain"/> beside it, so that digging changes what is seen
/// and what is solid at once.
/// </summary>
public sealed class TerrainCollider : Collider
{
    private const float surfaceTolerance = 1e-3f;
    private TerrainData? data;
    private TerrainData? current;
    private Vector3 corner, cell, inverseCell;

    public TerrainData? Data { get => data; set { data = value; Touch(); } }

    /// <summary>The heights that the collider uses: its own, or those of the <see cref="Terrain"/> beside it.</summary>
    internal TerrainData Ground => current!;

    public override void CollectTriangles(in Bounds area, List<Vector3> corners)
    {
        ColliderWorld.Refresh();
        if (!IsPlaced)
            return;
        var collector = new TriangleCollector { Corners = corners };
        Visit(area, ref collector);
    }

    internal override Bounds CurrentBounds => new(corner + new Vector3(0, Ground.Heights.Lowest * cell.Y, 0),
        corner + new Vector3(Ground.Size.X, Ground.Heights.Highest * cell.Y, Ground.Size.Z));

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Listen(null);
    }

    internal override bool Place(ref SolidShape shape)
    {
        Listen(data ?? (Get<Terrain>() is { IsAlive: true } terrain ? terrain.Data : null));
        if (current is null)
            return ColliderChecks.Refuse(this, "has no terrain");
        corner = Transform.Position;
        var cells = current.HeightResolution - 1;
        cell = new Vector3(current.Size.X / cells, current.Size.Y, current.Size.Z / cells);
        inverseCell = Vector3.One / cell;
        shape.Kind = ShapeKind.Other;
        return ColliderChecks.IsFinite(this, corner);
    }

    /// <summary>Finds the height and the normal of the ground at a point; false outside the terrain.</summary>
    internal bool Sample(Vector3 point, out float height, out Vector3 normal)
    {
        var isInside = Sample(point, out height, out var slopeX, out var slopeZ);
        normal = Normal(slopeX, slopeZ);
        return isInside;
    }

    private bool IsUnder(Vector3 point, out float depth)
    {
        var isInside = Sample(point, out var height, out _, out _);
        depth = height - point.Y;
        return isInside && depth >= 0;
    }

    private bool Sample(Vector3 point, out float height, out float slopeX, out float slopeZ)
    {
        var x = (point.X - corner.X) * inverseCell.X;
        var z = (point.Z - corner.Z) * inverseCell.Z;
        var heights = Ground.Heights;
        heights.Sample(x, z, out height, out slopeX, out slopeZ);
        height = corner.Y + height * cell.Y;
        return x >= 0 && z >= 0 && x <= heights.Cells && z <= heights.Cells;
    }

    internal override bool CastRay(Vector3 origin, Vector3 direction, ref RayHit hit)
    {
        if (!HeightGridRay.Cast(Ground.Heights, (origin - corner) * inverseCell, direction * inverseCell, hit.Distance, surfaceTolerance * inverseCell.Y, out var ground))
            return false;
        hit = new RayHit
        {
            Point = origin + direction * ground.Way, Normal = Normal(ground.SlopeX, ground.SlopeZ), Distance = ground.Way, Collider = this,
            Triangle = (ground.CellZ * Ground.Heights.Cells + ground.CellX) * 2 + (ground.LowerRight ? 0 : 1),
        };
        return true;
    }

    internal override bool CastShape(in SolidShape whole, Vector3 direction, ref RayHit hit)
    {
        var sweep = new SweepVisitor { Moving = whole, Direction = direction, Way = hit.Distance, Triangle = -1 };
        Lower(ref sweep.Moving);
        ref readonly var moving = ref sweep.Moving;
        // The movement is tested in short parts, so that few cells are checked. Of a long movement only the part between the highest and
        // the lowest ground is tested.
        var extent = moving.Extent;
        var piece = MathF.Max(MathF.Max(cell.X, cell.Z) * 2, extent.X + extent.Z);
        var (from, to) = (0f, hit.Distance);
        if (to > piece)
        {
            var bounds = CurrentBounds;
            var inverse = new Vector3(ShapeRays.Inverse(direction.X), ShapeRays.Inverse(direction.Y), ShapeRays.Inverse(direction.Z));
            var (a, b) = ((bounds.Min - extent - moving.Center) * inverse, (bounds.Max + extent - moving.Center) * inverse);
            var (enter, leave) = (Vector3.Min(a, b), Vector3.Max(a, b));
            from = MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0));
            to = MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, to));
        }
        for (; from <= MathF.Min(to, sweep.Way); from += piece)
        {
            var (start, end) = (moving.Center + direction * from, moving.Center + direction * MathF.Min(from + piece, to));
            Visit(new Bounds(Vector3.Min(start, end) - extent, Vector3.Max(start, end) + extent), ref sweep);
        }
        if (sweep.Triangle < 0)
            return false;
        hit = new RayHit { Point = sweep.Point, Normal = sweep.Normal, Distance = sweep.Way, Collider = this, Triangle = sweep.Triangle };
        return true;
    }

    /// <summary>Whether a shape touches the ground, or lies wholly under it.</summary>
    internal override bool Overlaps(in SolidShape shape)
    {
        if (IsUnder(LowestMiddle(shape), out _))
            return true;
        var test = new TriangleOverlap { Shape = shape };
        Lower(ref test.Shape);
        Visit(test.Shape.Bounds, ref test);
        return test.Found;
    }

    internal override Vector3 WayOut(in SolidShape shape)
    {
        // A shape deep under the ground can only go up.
        var middle = LowestMiddle(shape);
        if (IsUnder(middle, out var depth))
            return new Vector3(0, depth + middle.Y - shape.Bounds.Min.Y, 0);
        var escape = new TriangleEscape { Shape = shape };
        Lower(ref escape.Shape);
        Visit(escape.Shape.Bounds, ref escape);
        return escape.Way;
    }

    /// <summary>Replaces an upright capsule by the ball at its lower end: as the ground has no overhangs, it is touched by that ball or not at all.</summary>
    private static void Lower(ref SolidShape shape)
    {
        if (!shape.IsUprightCapsule)
            return;
        (shape.Center, shape.Half, shape.Kind) = (LowestMiddle(shape), Vector3.Zero, ShapeKind.Sphere);
    }

    private static Vector3 LowestMiddle(in SolidShape shape) => shape.IsUprightCapsule ? shape.Center - Vector3.Abs(shape.Half) : shape.Center;

    /// <summary>The point of the ground straight above or below the given one. It is exact enough for level ground.</summary>
    internal override Vector3 NearestPoint(Vector3 point)
    {
        point = Vector3.Clamp(point, corner, corner + Ground.Size) with { Y = point.Y };
        return IsUnder(point, out var depth) ? point : point + Vector3.UnitY * depth;
    }

    internal override Vector2 TextureCoordinatesAt(in RayHit hit) =>
        new((hit.Point.X - corner.X) / Ground.Size.X, (hit.Point.Z - corner.Z) / Ground.Size.Z);

    /// <summary>Passes the triangles of all cells that the area meets to the visitor, skipping blocks that lie below the area.</summary>
    internal void Visit<T>(in Bounds area, ref T visitor) where T : struct, ITriangleVisitor
    {
        var heights = Ground.Heights;
        var (min, max) = ((area.Min - corner) * inverseCell, (area.Max - corner) * inverseCell);
        if (max.X < 0 || max.Z < 0 || min.X > heights.Cells || min.Z > heights.Cells)
            return;
        // The native conversions don't check for numbers out of range, which would cost time.
        var (from, to) = (Vector3.MaxNative(min, Vector3.Zero), Vector3.MinNative(max, new Vector3(heights.Cells - 1)));
        int fromX = float.ConvertToIntegerNative<int>(from.X), toX = float.ConvertToIntegerNative<int>(to.X);
        int fromZ = float.ConvertToIntegerNative<int>(from.Z), toZ = float.ConvertToIntegerNative<int>(to.Z);
        for (var z = fromZ; z <= toZ; z++)
        {
            for (var x = fromX; x <= toX; x++)
            {
                if (heights.BlockHigh[z / HeightGrid.BlockSize * heights.Blocks + x / HeightGrid.BlockSize] < min.Y)
                {
                    x |= HeightGrid.BlockSize - 1;
                    continue;
                }
                float h00 = heights[x, z], h10 = heights[x + 1, z], h01 = heights[x, z + 1], h11 = heights[x + 1, z + 1];
                if (MathF.Max(MathF.Max(h00, h10), MathF.Max(h01, h11)) < min.Y || MathF.Min(MathF.Min(h00, h10), MathF.Min(h01, h11)) > max.Y)
                    continue;
                Vector3 a = Corner(x, z, h00), b = Corner(x + 1, z, h10), c = Corner(x, z + 1, h01), d = Corner(x + 1, z + 1, h11);
                var triangle = (z * heights.Cells + x) * 2;
                visitor.Visit(a, d, b, triangle);
                visitor.Visit(a, c, d, triangle + 1);
            }
        }
    }

    private Vector3 Corner(int x, int z, float height) => corner + new Vector3(x, height, z) * cell;

    private Vector3 Normal(float slopeX, float slopeZ) =>
        Vector3.Normalize(new Vector3(-slopeX * cell.Y * inverseCell.X, 1, -slopeZ * cell.Y * inverseCell.Z));

    private void Listen(TerrainData? source)
    {
        if (source == current)
            return;
        if (current is not null)
            current.Changed -= OnGroundChanged;
        current = source;
        if (current is not null)
            current.Changed += OnGroundChanged;
    }

    private void OnGroundChanged(TerrainChange change)
    {
        if (change.Part is not (TerrainPart.Size or TerrainPart.Heights))
            return;
        Touch();
        var (from, to) = (new Vector3(change.X - 1, 0, change.Z - 1), new Vector3(change.X + change.Width, 1, change.Z + change.Depth));
        Simulation.Disturb(new Bounds(corner + from * cell, corner + to * cell));
    }

    private struct SweepVisitor : ITriangleVisitor
    {
        public SolidShape Moving;
        public Vector3 Direction, Point, Normal;
        public int Triangle;
        public float Way;

        public void Visit(Vector3 a, Vector3 b, Vector3 c, int triangle)
        {
            if (ShapeSweeps.CastTriangle(Moving, Direction, Way, a, b, c, out var way, out var point, out var normal))
                (Triangle, Way, Point, Normal) = (triangle, way, point, normal);
        }
    }
}
