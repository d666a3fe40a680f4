namespace Forge.Models;

/// <summary>A flat polygon; its corners run clockwise seen from outside.</summary>
public sealed class Face(Vector3[] corners, Swatch color)
{
    public Vector3[] Corners = corners;
    public Swatch Color = color;
    public string Material = "palette";
    /// <summary>Where the corners lie on a picture; empty for a face that shows its colour.</summary>
    public Vector2[] Uvs = [];
    /// <summary>Bones that move the corners; empty for things without a skeleton.</summary>
    public BoneWeights[] Weights = [];
    /// <summary>Light that reaches each corner, 0 to 1; filled in by <see cref="Occlusion"/>.</summary>
    public float[] Light = [];

    /// <summary>How much daylight comes into the room as far as each corner, 0 to 1; empty for what stands in the open.</summary>
    public float[] Daylight = [];

    /// <summary>What lamps add to it at night, 0 to 1 for each corner; empty where none shines.</summary>
    public float[] Lamplight = [];

    /// <summary>Of a round thing: all its corners look away from here.</summary>
    public Vector3? Middle;

    /// <summary>Of a thin bar: the line through its middle. From afar it is drawn a pixel wide, or it would break into dots.</summary>
    public (Vector3 From, Vector3 To)? Axis;

    /// <summary>Counted from 1: belongs to one dress only of a body that has several; 0 for what everybody shows.</summary>
    public int Dress;

    /// <summary>For each blend shape the ways of all corners.</summary>
    public readonly List<Vector3[]> Shapes = [];

    public Vector3 Center => Corners.Aggregate(Vector3.Zero, (sum, corner) => sum + corner) / Corners.Length;

    /// <summary>Works for slightly bent faces too, and for those of a millimetre.</summary>
    public Vector3 Normal
    {
        get
        {
            const float magnified = 1000;
            var normal = Vector3.Zero;
            for (var i = 1; i < Corners.Length - 1; i++)
                normal += Vector3.Cross((Corners[i] - Corners[0]) * magnified, (Corners[i + 1] - Corners[0]) * magnified);
            return normal.Normalized();
        }
    }

    /// <summary>Its area over its longest edge.</summary>
    public float Width
    {
        get
        {
            var (area, longest) = (Vector3.Zero, 0f);
            for (var i = 0; i < Corners.Length; i++)
            {
                var next = Corners[(i + 1) % Corners.Length];
                area += Vector3.Cross(Corners[i] - Corners[0], next - Corners[0]) / 2;
                longest = MathF.Max(longest, Vector3.Distance(Corners[i], next));
            }
            return longest == 0 ? 0 : area.Length() / longest;
        }
    }

    public Vector3 NormalAt(int corner) => Middle is { } middle ? (Corners[corner] - middle).Normalized() : Normal;

    /// <summary>The way from the bar's middle to one of its corners.</summary>
    public Vector3 FromAxis(int corner)
    {
        var (from, to) = Axis ?? default;
        var along = (to - from).Normalized();
        var way = Corners[corner] - from;
        return way - along * Vector3.Dot(way, along);
    }

    public Face Copy() => new([.. Corners], Color) { Material = Material, Uvs = [.. Uvs], Weights = [.. Weights], Light = [.. Light], Lamplight = [.. Lamplight], Middle = Middle, Dress = Dress, Axis = Axis, Daylight = [.. Daylight] };
}

/// <summary>
/// A body made of flat faces, and what can be done to it. All changes act in place and give the solid back, so that a thing reads as
/// one sentence: <c>Shapes.Box(…).Turn(…).Move(…)</c>.
/// </summary>
public sealed class Solid
{
    public readonly List<Face> Faces = [];

    public Solid() { }

    public Solid(params IEnumerable<Solid> parts) => Add(parts);

    public Solid Add(params IEnumerable<Solid> parts)
    {
        foreach (var part in parts)
            Faces.AddRange(part.Faces);
        return this;
    }

    public Solid Copy()
    {
        var copy = new Solid();
        copy.Faces.AddRange(Faces.Select(face => face.Copy()));
        return copy;
    }

    public Solid Deform(Func<Vector3, Vector3> change)
    {
        foreach (var face in Faces)
        {
            for (var i = 0; i < face.Corners.Length; i++)
                face.Corners[i] = change(face.Corners[i]);
            if (face.Middle is { } middle)
                face.Middle = change(middle);
            if (face.Axis is var (from, to))
                face.Axis = (change(from), change(to));
        }
        return this;
    }

    public Solid Move(float x, float y, float z) => Move(new Vector3(x, y, z));
    public Solid Move(Vector3 way) => Deform(corner => corner + way);

    /// <summary>About the origin, in degrees.</summary>
    public Solid Turn(float pitch, float yaw, float roll) => Turn(Maths.FromAngles(pitch, yaw, roll));
    public Solid Turn(Quaternion rotation) => Deform(corner => Vector3.Transform(corner, rotation));
    public Solid Scale(float x, float y, float z) => Deform(corner => corner * new Vector3(x, y, z));

    /// <summary>The same on the other side of the plane x = 0, without the original.</summary>
    public Solid Flip()
    {
        Scale(-1, 1, 1);
        return TurnInsideOut();
    }

    /// <summary>The thing and its mirror image across x = 0.</summary>
    public Solid WithMirror() => Add(Copy().Flip());

    public Solid TurnInsideOut()
    {
        foreach (var face in Faces)
        {
            Array.Reverse(face.Corners);
            Array.Reverse(face.Weights);
        }
        return this;
    }

    /// <summary>Adds another form of the same faces; all parts of a mesh need equally many.</summary>
    public Solid AddShape(Func<Vector3, Vector3>? moved = null)
    {
        foreach (var face in Faces)
            face.Shapes.Add([.. face.Corners.Select(corner => moved is null ? default : moved(corner) - corner)]);
        return this;
    }

    public Solid Paint(Swatch color, Func<Face, bool>? where = null)
    {
        foreach (var face in Faces)
            if (where is null || where(face))
                face.Color = color;
        return this;
    }

    public Solid Material(string material)
    {
        foreach (var face in Faces)
            face.Material = material;
        return this;
    }

    /// <summary>Makes a bulb of it, which shines at night and is like any other thing by day.</summary>
    public Solid Shine()
    {
        var middle = Bounds.Center;
        foreach (var face in Faces)
        {
            face.Light = face.Lamplight = [.. face.Corners.Select(_ => 1f)];
            face.Middle = middle;
        }
        return this;
    }

    /// <summary>Takes away what nobody sees, such as a wall's face towards its neighbour.</summary>
    public Solid Remove(Func<Face, bool> where)
    {
        Faces.RemoveAll(face => where(face));
        return this;
    }

    /// <summary>Cuts each face into quarters, to be bent afterwards. Triangles become four, other faces one quadrangle for each corner.</summary>
    public Solid Subdivide(int times = 1)
    {
        for (; times > 0; times--)
        {
            var old = Faces.ToArray();
            Faces.Clear();
            foreach (var face in old)
            {
                var corners = face.Corners;
                var n = corners.Length;
                var middles = corners.Select((corner, i) => (corner + corners[(i + 1) % n]) / 2).ToArray();
                if (n == 3)
                    Part(middles);
                for (var i = 0; i < n; i++)
                    if (n == 3)
                        Part([corners[i], middles[i], middles[(i + 2) % 3]]);
                    else
                        Part([corners[i], middles[i], face.Center, middles[(i + n - 1) % n]]);

                void Part(Vector3[] points) => Faces.Add(new Face(points, face.Color) { Material = face.Material, Axis = face.Axis });
            }
        }
        return this;
    }

    /// <summary>Moves each corner a little, equal corners alike: stones and crowns lose their regularity but no seam opens.</summary>
    public Solid Roughen(float amount, int seed)
    {
        return Deform(corner =>
        {
            var key = HashCode(corner) ^ seed * 7919;
            return corner + new Dice(key).InsideSphere * amount;
        });

        static int HashCode(Vector3 v) =>
            (int)MathF.Round(v.X * 1000) * 73856093 ^ (int)MathF.Round(v.Y * 1000) * 19349663 ^ (int)MathF.Round(v.Z * 1000) * 83492791;
    }

    public Bounds Bounds => Faces.SelectMany(face => face.Corners).Aggregate(Bounds.Empty, (bounds, corner) => bounds.With(corner));
    public int TriangleCount => Faces.Sum(face => face.Corners.Length - 2);
}
