namespace Forge.Models;

/// <summary>A named node of a model that is being made, with the pieces that move with it. Shapes are given in the node's own space.</summary>
public sealed class Piece(string name, Solid? shape = null)
{
    public string Name = name;
    public Solid? Shape = shape;
    public Vector3 Position;
    public Quaternion Rotation = Quaternion.Identity;
    /// <summary>Whether the skeleton moves the shape, rather than the piece's own place.</summary>
    public bool IsSkinned;
    public readonly List<Piece> Pieces = [];

    public Piece At(float x, float y, float z) => At(new Vector3(x, y, z));

    public Piece At(Vector3 position)
    {
        Position = position;
        return this;
    }

    public Piece Turned(float pitch, float yaw, float roll)
    {
        Rotation = Maths.FromAngles(pitch, yaw, roll);
        return this;
    }

    public Piece With(params IEnumerable<Piece> pieces)
    {
        Pieces.AddRange(pieces);
        return this;
    }

    /// <summary>Adds a collider in the form of a box.</summary>
    public Piece WithBox(Vector3 center, Vector3 size) => With(new Piece("collider-box", Shapes.Box(size, Palette.Gray)) { Position = center });

    /// <summary>Adds a box collider around a shape.</summary>
    public Piece WithBox(Solid around) => WithBox(around.Bounds.Center, around.Bounds.Size);

    public IEnumerable<Piece> All => Pieces.SelectMany(piece => piece.All).Prepend(this);

    public bool IsSeen => !Name.StartsWith("collider-", StringComparison.Ordinal);

    /// <summary>Works out the shade that all pieces throw on each other at rest. Each level of detail is shaded by itself.</summary>
    public Piece Shade(float reach, float strength = 0.75f, bool ground = false)
    {
        foreach (var level in Placed(Matrix4x4.Identity).GroupBy(entry => entry.Level))
        {
            var entries = level.ToArray();
            foreach (var (piece, place, _) in entries)
                piece.Shape!.Deform(corner => Vector3.Transform(corner, place));
            Occlusion.Bake([.. entries.Select(entry => entry.Piece.Shape!)], reach, strength, ground);
            foreach (var (piece, place, _) in entries)
            {
                Matrix4x4.Invert(place, out var back);
                piece.Shape!.Deform(corner => Vector3.Transform(corner, back));
            }
        }
        return this;
    }

    /// <summary>
    /// Joins all that is seen of this piece and of those below it into one solid, at rest and with its shade. Pieces that are left out take
    /// along all that hangs on them.
    /// </summary>
    public Solid Whole(Func<Piece, bool> keep)
    {
        var whole = new Solid();
        if (Shape is not null && IsSeen)
            whole.Add(Shape.Copy());
        foreach (var piece in Pieces.Where(keep))
            whole.Add(piece.Whole(keep).Deform(corner => Vector3.Transform(corner, piece.Rotation) + piece.Position));
        return whole;
    }

    /// <summary>Place of a piece below this one, seen from here.</summary>
    public Vector3 PlaceOf(Piece piece)
    {
        if (piece == this)
            return default;
        var holder = Pieces.First(child => child.All.Contains(piece));
        return Vector3.Transform(holder.PlaceOf(piece), holder.Rotation) + holder.Position;
    }

    private IEnumerable<(Piece Piece, Matrix4x4 Place, int Level)> Placed(Matrix4x4 parent)
    {
        var place = Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position) * parent;
        if (Shape is not null && IsSeen)
            yield return (this, place, Name.IndexOf("-lod", StringComparison.Ordinal) is var at and > 0 ? Name[at + 4] - '0' : 0);
        foreach (var entry in Pieces.SelectMany(piece => piece.Placed(place)))
            yield return entry;
    }
}
