namespace Forge.Models;

/// <summary>The forms that everything is made of. All are closed and centred on the origin unless their summary says otherwise.</summary>
public static class Shapes
{
    /// <summary>A bar is at most this thick (in metres), and at least this many times as long as thick.</summary>
    private const float thickestBar = 0.08f, shortestBar = 4;

    public static Solid Box(float x, float y, float z, Swatch color, float bevel = 0) => Box(new Vector3(x, y, z), color, bevel);

    /// <param name="bevel">Width of the cut along all edges; it catches the light and makes things look made.</param>
    public static Solid Box(Vector3 size, Swatch color, float bevel = 0)
    {
        var half = size / 2;
        bevel = Math.Min(bevel, Math.Min(half.X, Math.Min(half.Y, half.Z)) * 0.9f);
        var solid = new Solid();
        int[] signs = [-1, 1];
        for (var axis = 0; axis < 3; axis++)
            foreach (var side in signs)
            {
                var (u, v) = ((axis + 1) % 3, (axis + 2) % 3);
                AddConvex(solid, color,
                    [Corner(axis, side, u, -1, v, -1), Corner(axis, side, u, 1, v, -1), Corner(axis, side, u, 1, v, 1), Corner(axis, side, u, -1, v, 1)]);
                if (bevel <= 0)
                    continue;
                foreach (var other in signs)
                    AddConvex(solid, color,
                        [Corner(axis, side, u, other, v, -1), Corner(axis, side, u, other, v, 1), Corner(u, other, axis, side, v, 1),
                            Corner(u, other, axis, side, v, -1)]);
            }
        if (bevel > 0)
            foreach (var x in signs)
                foreach (var y in signs)
                    foreach (var z in signs)
                        AddConvex(solid, color, [Corner(0, x, 1, y, 2, z), Corner(1, y, 0, x, 2, z), Corner(2, z, 0, x, 1, y)]);
        for (var axis = 0; axis < 3; axis++)
            if (MathF.Max(half[(axis + 1) % 3], half[(axis + 2) % 3]) is var radius && radius <= thickestBar && half[axis] >= radius * shortestBar)
            {
                var end = Vector3.Zero;
                end[axis] = half[axis];
                foreach (var face in solid.Faces)
                    face.Axis = (-end, end);
            }
        return solid;

        // One of three points at each corner of the box: at full width along one axis, and drawn in by the bevel along both others.
        Vector3 Corner(int full, int fullSign, int a, int aSign, int b, int bSign)
        {
            var corner = Vector3.Zero;
            corner[full] = half[full] * fullSign;
            corner[a] = (half[a] - bevel) * aSign;
            corner[b] = (half[b] - bevel) * bSign;
            return corner;
        }
    }

    private static void AddConvex(Solid solid, Swatch color, Vector3[] corners)
    {
        var face = new Face(corners, color);
        if (Vector3.Dot(face.Normal, face.Center) < 0)
            Array.Reverse(corners);
        solid.Faces.Add(face);
    }

    /// <summary>A skin over rings with equal numbers of points. Its ends are closed unless <paramref name="closed"/> is false.</summary>
    public static Solid Loft(IReadOnlyList<Vector3[]> rings, Swatch color, bool closed = true)
    {
        var solid = new Solid();
        var sides = rings[0].Length;
        for (var r = 0; r + 1 < rings.Count; r++)
        {
            var (from, to) = (Center(rings[r]), Center(rings[r + 1]));
            var radius = MathF.Max(Vector3.Distance(from, rings[r][0]), Vector3.Distance(to, rings[r + 1][0]));
            var isBar = radius <= thickestBar && Vector3.Distance(from, to) >= radius * 2 * shortestBar;
            for (var i = 0; i < sides; i++)
            {
                var next = (i + 1) % sides;
                Vector3[] corners = [rings[r][i], rings[r][next], rings[r + 1][next], rings[r + 1][i]];
                corners = [.. corners.Where((corner, at) => Vector3.DistanceSquared(corner, corners[(at + 1) % 4]) > 1e-10f)];
                if (corners.Length > 2)
                    solid.Faces.Add(new Face(corners, color) { Axis = isBar ? (from, to) : null });
            }
        }
        if (closed)
        {
            Cap([.. rings[0].Reverse()]);
            Cap([.. rings[^1]]);
        }
        return Volume(solid) < 0 ? solid.TurnInsideOut() : solid;

        static Vector3 Center(Vector3[] ring) => ring.Aggregate(Vector3.Add) / ring.Length;

        void Cap(Vector3[] ring)
        {
            var face = new Face(ring, color);
            if (face.Normal != Vector3.Zero)
                solid.Faces.Add(face);
        }
    }

    /// <summary>A ring of points, flat sides to the front and to the right, in the plane across <paramref name="turn"/>'s up.</summary>
    /// <param name="squareness">0 is round, 1 fills the corners.</param>
    public static Vector3[] Ring(Vector3 center, float width, float depth, int sides, Quaternion? turn = null, float squareness = 0)
    {
        var ring = new Vector3[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / sides);
            var stretch = 1 + squareness * (1 / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)) - 1);
            var point = new Vector3(cos * width / 2, 0, sin * depth / 2) * stretch;
            ring[i] = center + (turn is { } rotation ? Vector3.Transform(point, rotation) : point);
        }
        return ring;
    }

    /// <summary>A shape round about the y axis, from pairs of radius and height.</summary>
    public static Solid Lathe(Swatch color, int sides, params ReadOnlySpan<(float Radius, float Y)> profile)
    {
        var rings = new List<Vector3[]>();
        foreach (var (radius, y) in profile)
            rings.Add(Ring(new Vector3(0, y, 0), radius * 2, radius * 2, sides));
        return Loft(rings, color);
    }

    /// <summary>Like <see cref="Lathe"/>, but lying along z: for barrels, scopes and the axles of wheels.</summary>
    public static Solid LatheAhead(Swatch color, int sides, params ReadOnlySpan<(float Radius, float Z)> profile) => Lathe(color, sides, profile)
        .Turn(90, 0, 0);

    /// <summary>A rod between two points. Its ends can differ in thickness.</summary>
    public static Solid Rod(Vector3 from, Vector3 to, float thickness, Swatch color, int sides = 6, float? endThickness = null)
    {
        var way = to - from;
        var turn = Upright(way);
        return Loft([Ring(from, thickness, thickness, sides, turn), Ring(to, endThickness ?? thickness, endThickness ?? thickness, sides, turn)], color);
    }

    /// <summary>
    /// A flat sheet with a texture that repeats this many times along both edges. It is seen from both sides if its material is.
    /// </summary>
    public static Solid Sheet(Vector3 corner, Vector3 right, Vector3 up, Vector2 repeats, string material)
    {
        var sheet = new Solid();
        sheet.Faces.Add(new Face([corner, corner + up, corner + up + right, corner + right], Palette.White) { Material = material, Uvs = [default, new(0, repeats.Y), repeats, new(repeats.X, 0)] });
        return sheet;
    }

    /// <summary>A wire. It is a texture on a flat sheet: from afar that grows paler, where a body so thin would break into dots.</summary>
    public static Solid Wire(Vector3 from, Vector3 to, float thickness = 0.02f)
    {
        var turn = Upright(to - from);
        return new Solid(new[] { Vector3.UnitX, Vector3.UnitZ }.Select(axis =>
        {
            // The texture is five times as wide as the wire on it.
            var across = Vector3.Transform(axis, turn) * (thickness * 5);
            return Sheet(from - across / 2, across, to - from, Vector2.One, "wire");
        }));
    }

    /// <summary>A bent pipe, cable or branch through the points.</summary>
    public static Solid Pipe(IReadOnlyList<Vector3> points, Func<float, float> thickness, Swatch color, int sides = 6)
    {
        var rings = new List<Vector3[]>();
        for (var i = 0; i < points.Count; i++)
        {
            var way = points[Math.Min(i + 1, points.Count - 1)] - points[Math.Max(i - 1, 0)];
            var width = thickness(i / (points.Count - 1f));
            rings.Add(Ring(points[i], width, width, sides, Upright(way)));
        }
        return Loft(rings, color);
    }

    /// <summary>The rotation that turns the y axis into a direction.</summary>
    public static Quaternion Upright(Vector3 way)
    {
        way = way.Normalized();
        var axis = Vector3.Cross(Vector3.UnitY, way);
        return axis.Length() < 1e-4f
            ? way.Y < 0 ? Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI) : Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(axis.Normalized(), MathF.Acos(Math.Clamp(way.Y, -1, 1)));
    }

    /// <summary>
    /// An outline in the y-z plane (as seen from the right: z ahead, y up), made thick along x. The outline may have hollows.
    /// </summary>
    public static Solid Plate(float thickness, Swatch color, float bevel, params ReadOnlySpan<(float Z, float Y)> outline)
    {
        var points = new List<Vector2>();
        foreach (var (z, y) in outline)
            points.Add(new Vector2(z, y));
        if (Area(points) < 0)
            points.Reverse();
        var solid = new Solid();
        var half = thickness / 2;
        var inner = bevel > 0 ? Inset(points, bevel) : points;
        foreach (var (a, b, c) in Triangulate(inner))
        {
            solid.Faces.Add(new Face([At(inner[a], half), At(inner[b], half), At(inner[c], half)], color));
            solid.Faces.Add(new Face([At(inner[c], -half), At(inner[b], -half), At(inner[a], -half)], color));
        }
        for (var i = 0; i < points.Count; i++)
        {
            var next = (i + 1) % points.Count;
            var edge = half - bevel;
            solid.Faces.Add(new Face([At(points[i], edge), At(points[i], -edge), At(points[next], -edge), At(points[next], edge)], color));
            if (bevel <= 0)
                continue;
            solid.Faces.Add(new Face([At(inner[i], half), At(points[i], edge), At(points[next], edge), At(inner[next], half)], color));
            solid.Faces.Add(new Face([At(points[i], -edge), At(inner[i], -half), At(inner[next], -half), At(points[next], -edge)], color));
        }
        return Volume(solid) < 0 ? solid.TurnInsideOut() : solid;

        static Vector3 At(Vector2 point, float x) => new(x, point.Y, point.X);
    }

    /// <summary>A ball of 20 triangles, and four times as many with each further step.</summary>
    public static Solid Ball(float radius, Swatch color, int steps = 1)
    {
        var t = (1 + MathF.Sqrt(5)) / 2;
        Vector3[] v = [new(-1, t, 0), new(1, t, 0), new(-1, -t, 0), new(1, -t, 0), new(0, -1, t), new(0, 1, t), new(0, -1, -t), new(0, 1, -t),
            new(t, 0, -1), new(t, 0, 1), new(-t, 0, -1), new(-t, 0, 1)];
        int[] faces = [0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8, 3, 9, 4, 3, 4, 2, 3, 2, 6, 3,
            6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1];
        var solid = new Solid();
        for (var i = 0; i < faces.Length; i += 3)
            AddConvex(solid, color, [v[faces[i]], v[faces[i + 1]], v[faces[i + 2]]]);
        return solid.Subdivide(steps).Deform(corner => corner.Normalized() * radius);
    }

    private static float Volume(Solid solid) => solid.Faces.Sum(face =>
    {
        var sum = 0f;
        for (var i = 1; i < face.Corners.Length - 1; i++)
            sum += Vector3.Dot(face.Corners[0], Vector3.Cross(face.Corners[i], face.Corners[i + 1]));
        return sum;
    });

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static float Area(List<Vector2> points) => points.Select((p, i) => Cross(p, points[(i + 1) % points.Count])).Sum() / 2;

    private static List<Vector2> Inset(List<Vector2> points, float width)
    {
        var inner = new List<Vector2>();
        for (var i = 0; i < points.Count; i++)
        {
            var before = (points[i] - points[(i + points.Count - 1) % points.Count]).Normalized();
            var after = (points[(i + 1) % points.Count] - points[i]).Normalized();
            var (a, b) = (new Vector2(-before.Y, before.X), new Vector2(-after.Y, after.X));
            inner.Add(points[i] + (a + b) * (width / MathF.Max(1 + Vector2.Dot(a, b), 0.4f)));
        }
        return inner;
    }

    /// <summary>Cuts an outline into triangles, one corner after the other. That is slow for large outlines; these are small.</summary>
    private static IEnumerable<(int, int, int)> Triangulate(List<Vector2> points)
    {
        var left = Enumerable.Range(0, points.Count).ToList();
        while (left.Count > 3)
        {
            var ear = left.FindIndex(at => IsEar(left.IndexOf(at)));
            ear = Math.Max(ear, 0);
            yield return (Around(ear - 1), left[ear], Around(ear + 1));
            left.RemoveAt(ear);
        }
        yield return (left[0], left[1], left[2]);

        int Around(int at) => left[(at + left.Count) % left.Count];

        bool IsEar(int at)
        {
            var (a, b, c) = (points[Around(at - 1)], points[left[at]], points[Around(at + 1)]);
            return Cross(b - a, c - b) > 0 && !left.Any(i => points[i] != a && points[i] != b && points[i] != c
                && Cross(b - a, points[i] - a) >= 0 && Cross(c - b, points[i] - b) >= 0 && Cross(a - c, points[i] - c) >= 0);
        }
    }
}
