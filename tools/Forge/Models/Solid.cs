namespace Forge.Models;

/// <summary>A flat polygon; its corners run clockwise seen from outside.</summary>
public sealed class Face(Vector3[] corners, Swatch color)
{
    public Vector3[] Corners = corners;
    public Swatch Color = color;
    public string Material = "palette";
    /// <summary>Texture coordinates of the corners; empty for a face that shows its plain colour.</summary>
    public Vector2[] Uvs = [];
    /// <summary>Bones that move the corners; empty for things without a skeleton.</summary>
    public BoneWeights[] Weights = [];
    /// <summary>Light that reaches each corner, 0 to 1; filled in by <see cref="Occlusion"/>.</summary>
    public float[] Light = [];

    /// <summary>How much daylight of a room reaches each corner, 0 to 1; empty for faces in the open.</summary>
    public float[] Daylight = [];

    /// <summary>Light of lamps that reaches each corner at night, 0 to 1; empty where none shines.</summary>
    public float[] Lamplight = [];

    /// <summary>
    /// The middle of a round thing that the face belongs to: light falls on its corners as if they looked away from there.
    /// </summary>
    public Vector3? Middle;

    /// <summary>
    /// The line through the middle of a thin bar that the face belongs to. From afar the bar is drawn a pixel wide, or it would break into
    /// dots.
    /// </summary>
    public (Vector3 From, Vector3 To)? Axis;

    /// <summary>
    /// Number of the only dress that shows this face, for a body that has several, counted from 1; 0 for faces that all dresses show.
    /// </summary>
    public int Dress;

    /// <summary>For each blend shape, how far it moves each corner.</summary>
    public readonly List<Vector3[]> Shapes = [];

    public Vector3 Center => Corners.Aggregate(Vector3.Zero, (sum, corner) => sum + corner) / Corners.Length;

    /// <summary>Direction in which the face looks. It is right for slightly bent faces, too, and for those of a millimetre.</summary>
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

    /// <summary>A measure of how narrow the face is: its area over its longest edge.</summary>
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

    /// <summary>The shortest way from the bar's middle line to one of the corners.</summary>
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
/// A body made of flat faces. Most methods change the solid itself and return it, so that a thing reads as one sentence:
/// <c>Shapes.Box(…).Turn(…).Move(…)</c>.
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

    /// <summary>Turns the solid about the origin, in degrees.</summary>
    public Solid Turn(float pitch, float yaw, float roll) => Turn(Maths.FromAngles(pitch, yaw, roll));
    public Solid Turn(Quaternion rotation) => Deform(corner => Vector3.Transform(corner, rotation));
    public Solid Scale(float x, float y, float z) => Deform(corner => corner * new Vector3(x, y, z));

    /// <summary>Replaces the solid by its mirror image across x = 0.</summary>
    public Solid Flip()
    {
        Scale(-1, 1, 1);
        return TurnInsideOut();
    }

    /// <summary>Adds the mirror image across x = 0.</summary>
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

    /// <summary>Adds a blend shape: another form of the same faces. All parts of a mesh need equally many.</summary>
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

    /// <summary>Makes the solid a bulb, which shines at night and is like any other thing by day.</summary>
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

    /// <summary>Removes faces that nobody sees, such as a wall's face towards its neighbour.</summary>
    public Solid Remove(Func<Face, bool> where)
    {
        Faces.RemoveAll(face => where(face));
        return this;
    }

    /// <summary>
    /// Cuts each face into smaller ones, which can be bent afterwards. Triangles become four, other faces one quadrangle for each corner.
    /// </summary>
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

    /// <summary>
    /// Moves each corner a little, so that stones and crowns look less regular. Corners at the same place move alike, so no seam opens.
    /// </summary>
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
