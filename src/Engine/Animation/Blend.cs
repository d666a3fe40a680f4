namespace Engine;

/// <summary>What a state plays: one clip, or several mixed by the values of one or two parameters.</summary>
internal sealed class Blend
{
    private readonly PackedClip[] clips;
    private readonly Vector2[] points;
    private readonly int x = -1, y = -1;
    private readonly bool steps;
    private readonly (int A, int B, int C)[] triangles = [];
    private readonly (int A, int B)[] rim = [];

    public Blend(PackedClip clip) => (clips, points) = ([clip], [default]);

    /// <summary>Blends clips that are placed at points on a line or a plane; the parameters give the current point between them.</summary>
    /// <param name="x">Number of the parameter that gives the first coordinate.</param>
    /// <param name="y">Number of the parameter for the second coordinate, or −1 if there is only one.</param>
    /// <param name="steps">
    /// Whether the points are speeds. If so, the clips are played just fast enough that the feet don't slide, even beyond the outermost clips.
    /// </param>
    public Blend(PackedClip[] clips, Vector2[] points, int x, int y, bool steps)
    {
        (this.clips, this.points, this.x, this.y, this.steps) = (clips, points, x, y, steps);
        if (y >= 0 && clips.Length > 2)
            (triangles, rim) = Spread(points);
        else
            rim = [.. Enumerable.Range(0, clips.Length - 1).Select(i => (i, i + 1))];
    }

    public PackedClip this[int clip] => clips[clip];

    /// <summary>Finds the clips that take part at the current parameters, and how fast they run.</summary>
    public Mixture At(ReadOnlySpan<float> parameters)
    {
        if (x < 0)
            return new Mixture { A = 0, WeightA = 1, Rate = 1 / clips[0].Length, Velocity = clips[0].Velocity, TurnSpeed = clips[0].TurnSpeed };
        var point = new Vector2(parameters[x], y < 0 ? 0 : parameters[y]);
        var mixture = Inside(point) ?? Nearest(point);
        mixture.Rate = RateOf(ref mixture, point);
        return mixture;
    }

    private Mixture? Inside(Vector2 point)
    {
        foreach (var (a, b, c) in triangles)
        {
            var (u, v, to) = (points[b] - points[a], points[c] - points[a], point - points[a]);
            var area = u.X * v.Y - u.Y * v.X;
            var second = (to.X * v.Y - to.Y * v.X) / area;
            var third = (u.X * to.Y - u.Y * to.X) / area;
            if (second >= -1e-4f && third >= -1e-4f && second + third <= 1.0001f)
                return new Mixture { A = a, B = b, C = c, WeightA = 1 - second - third, WeightB = second, WeightC = third };
        }
        return null;
    }

    private Mixture Nearest(Vector2 point)
    {
        var best = new Mixture { WeightA = 1 };
        var least = float.MaxValue;
        foreach (var (a, b) in rim)
        {
            var way = points[b] - points[a];
            var t = Math.Clamp(Vector2.Dot(point - points[a], way) / MathF.Max(way.LengthSquared(), 1e-6f), 0, 1);
            var distance = Vector2.DistanceSquared(points[a] + way * t, point);
            if (distance < least)
                (least, best) = (distance, new Mixture { A = a, B = b, C = a, WeightA = 1 - t, WeightB = t });
        }
        return best;
    }

    private float RateOf(ref Mixture mixture, Vector2 point)
    {
        var (a, b, c) = (clips[mixture.A], clips[mixture.B], clips[mixture.C]);
        mixture.Velocity = a.Velocity * mixture.WeightA + b.Velocity * mixture.WeightB + c.Velocity * mixture.WeightC;
        mixture.TurnSpeed = a.TurnSpeed * mixture.WeightA + b.TurnSpeed * mixture.WeightB + c.TurnSpeed * mixture.WeightC;
        var usual = 1 / (a.Length * mixture.WeightA + b.Length * mixture.WeightB + c.Length * mixture.WeightC);
        if (!steps)
            return usual;
        // In one round of the mixed clips, the body moves as far as each clip moves it, times the clip's weight. How fast the clips must
        // run for the wanted speed follows from that.
        var stride = a.Velocity * (a.Length * mixture.WeightA) + b.Velocity * (b.Length * mixture.WeightB) + c.Velocity * (c.Length * mixture.WeightC);
        var wanted = point.Length();
        if (wanted < 0.05f || stride.Length() < 0.05f)
            return usual;
        mixture.Velocity = stride / stride.Length() * wanted;
        return Math.Clamp(wanted / stride.Length(), usual * 0.4f, usual * 2);
    }

    /// <summary>
    /// Divides the plane between the points into triangles (a Delaunay triangulation), so that only neighbouring clips are mixed: no other
    /// point lies in the circle around a triangle.
    /// </summary>
    private static ((int, int, int)[], (int, int)[]) Spread(Vector2[] points)
    {
        // Points on one circle could be divided in several ways; moved by a hair, there is only one.
        var p = points.Select((point, i) => point * (1 + 0.0007f * (i * 37 % 11)) + new Vector2(1e-4f * (i * 13 % 7), 0)).ToArray();
        var triangles = new List<(int, int, int)>();
        for (var a = 0; a < p.Length; a++)
            for (var b = a + 1; b < p.Length; b++)
                for (var c = b + 1; c < p.Length; c++)
                    if (IsFree(p, a, b, c))
                        triangles.Add((a, b, c));
        var edges = triangles.SelectMany(t => new[] { (t.Item1, t.Item2), (t.Item2, t.Item3), (t.Item1, t.Item3) }).ToArray();
        return ([.. triangles], [.. edges.Where(edge => edges.Count(other => other == edge) == 1)]);
    }

    private static bool IsFree(Vector2[] p, int a, int b, int c)
    {
        var (u, v) = (p[b] - p[a], p[c] - p[a]);
        var area = 2 * (u.X * v.Y - u.Y * v.X);
        if (MathF.Abs(area) < 1e-4f)
            return false;
        var (uu, vv) = (u.LengthSquared(), v.LengthSquared());
        var center = new Vector2(v.Y * uu - u.Y * vv, u.X * vv - v.X * uu) / area;
        var radius = center.LengthSquared();
        for (var i = 0; i < p.Length; i++)
            if (i != a && i != b && i != c && Vector2.DistanceSquared(p[i] - p[a], center) < radius)
                return false;
        return true;
    }
}

/// <summary>Up to three clips of a <see cref="Blend"/> with their weights.</summary>
internal struct Mixture
{
    public int A, B, C;
    public float WeightA, WeightB, WeightC;
    /// <summary>How often the clips are played from beginning to end in a second.</summary>
    public float Rate;
    public Vector3 Velocity;
    public float TurnSpeed;
}
