/*
 * Writes the records of the binary graph by hand and leaves their decoding to NrbfDecoder, which
 * finds members by name. Writing goes from the list to its array and then through WriteEntry for
 * each point, with ids linking the records. Both Serialize overloads take Entry values, which hold
 * copies of a component's data; Deserialize turns each record back into a scene object. The order
 * of the writes is the format itself, so one that is moved, added or dropped garbles what comes
 * after it.
 */
using System.Formats.Nrbf;

namespace Game;

/// <summary>
/// Writes and reads the cover points of a level. Map files store them as a serialized object graph in .NET's binary format: one list of
/// entries that hold only numbers. The reader creates no other objects, whatever the file contains.
/// </summary>
public static class CoverPointList
{
    private const int LIST_ID = 1, LIBRARY_ID = 2, ARRAY_ID = 3, FIRST_ENTRY_ID = 4;
    private const string ENTRY = "CoverPointList+Entry", KIND = "CoverPoint+Type";
    /// <summary>
    /// The order counts on both sides: three numbers of the position, then four of the rotation.
    /// The names are stored in the file and looked up on reading, so a renamed one no longer
    /// matches files already written.
    /// </summary>
    private static readonly string[] numbers = ["px", "py", "pz", "qx", "qy", "qz", "qw"];

    private enum Record : byte { Header = 0, ClassWithId = 1, Class = 5, Array = 7, Reference = 9, End = 11, Library = 12 }
    private enum Member : byte { Primitive = 0, Class = 4 }
    private enum Primitive : byte { Byte = 2, Int32 = 8, Single = 11 }

    /// <summary>What the list keeps of one cover point. Unlike the component, an entry can be written on any thread.</summary>
    public readonly record struct Entry(Vector3 Position, Quaternion Rotation, CoverPoint.Type Type, byte Coverage)
    {
        public Entry(CoverPoint point) : this(point.Transform.Position, point.Transform.Rotation, point.type, point.coverage) { }
    }

    public static void Serialize(Entry[] coverPoints, Stream stream)
    {
        // Disposing the writer flushes it but leaves the stream open, so the caller can go on
        // using it.
        using var writer = new BinaryWriter(stream, System.Text.Encoding.UTF8, leaveOpen: true);
        Write(writer, Record.Header, LIST_ID, -1, 1, 0);
        Write(writer, Record.Library, LIBRARY_ID);
        writer.Write("Tolvanor");
        Write(writer, Record.Class, LIST_ID);
        writer.Write("CoverPointList");
        writer.Write(1);
        writer.Write("entries");
        writer.Write((byte)Member.Class);
        writer.Write(ENTRY + "[]");
        // The first id completes the type of the member "entries", the second says which library
        // the list class itself belongs to.
        writer.Write(LIBRARY_ID);
        writer.Write(LIBRARY_ID);
        // The list holds just a reference to id 3; the array with that id follows as a record of
        // its own.
        Write(writer, Record.Reference, ARRAY_ID);
        Write(writer, Record.Array, ARRAY_ID);
        writer.Write((byte)0);      // the array has one dimension
        writer.Write(1);
        writer.Write(coverPoints.Length);
        writer.Write((byte)Member.Class);
        writer.Write(ENTRY);
        writer.Write(LIBRARY_ID);
        for (var i = 0; i < coverPoints.Length; i++)
            WriteEntry(writer, coverPoints[i], i);
        writer.Write((byte)Record.End);
    }

    /// <summary>Writes cover points into a file.</summary>
    /// <returns>False when the file could not be written; the log says why.</returns>
    public static bool Serialize(Entry[] coverPoints, string filePath)
    {
        try
        {
            // The whole graph is built in memory first, so a failure while serializing comes
            // before the file is touched.
            using var stream = new MemoryStream();
            Serialize(coverPoints, stream);
            SafeFile.Write(filePath, stream.ToArray());
            return true;
        }
        catch (Exception failure)
        {
            Log.Failure("Cover points", failure);
            return false;
        }
    }

    /// <summary>
    /// Throws InvalidDataException at the first bad entry. Points made from the entries before it
    /// are already under the parent by then.
    /// </summary>
    public static void Deserialize(Transform parent, Stream stream)
    {
        var list = NrbfDecoder.DecodeClassRecord(stream);
        var entries = (SZArrayRecord<SerializationRecord>)(list.GetArrayRecord("entries") ?? throw new InvalidDataException("the cover points have no entries"));
        foreach (var record in entries.GetArray())
        {
            var item = record as ClassRecord ?? throw new InvalidDataException("a cover point is missing");
            var place = Array.ConvertAll(numbers, item.GetSingle);
            // An enum is stored as a class whose one member, "value__", is its number: LeanLeft is
            // 0, LeanRight 1, Crouch 2. Reordering the enum would change the meaning of existing
            // files.
            var type = (CoverPoint.Type)(item.GetClassRecord("type") ?? throw new InvalidDataException("a cover point has no type")).GetInt32("value__");
            if (!Array.TrueForAll(place, float.IsFinite) || !Enum.IsDefined(type))
                throw new InvalidDataException("a cover point is damaged");
            var point = new SceneObject("Cover Point", parent.Object).Add<CoverPoint>();
            point.Transform.SetPlace(new(place[0], place[1], place[2]), Quaternion.Normalize(new(place[3], place[4], place[5], place[6])));
            (point.type, point.coverage) = (type, item.GetByte("coverage"));
        }
    }

    /// <summary>Writes one point. The first entry also names the members of all entries, the others refer to it.</summary>
    private static void WriteEntry(BinaryWriter writer, Entry point, int index)
    {
        // Each point takes two ids, for itself and for its nested type: 4 and 5 for the first, 6
        // and 7 for the second. None may occur twice in the graph.
        var (id, typeId) = (FIRST_ENTRY_ID + index * 2, FIRST_ENTRY_ID + index * 2 + 1);
        if (index > 0)
        {
            Write(writer, Record.ClassWithId, id, FIRST_ENTRY_ID);
        }
        else
        {
            Write(writer, Record.Class, id);
            writer.Write(ENTRY);
            writer.Write(numbers.Length + 2);
            foreach (var name in numbers)
                writer.Write(name);
            writer.Write("type");
            writer.Write("coverage");
            // Nine member kinds without a length before them, then the details of each member in
            // the same order: seven singles, the name and library of the enum, a byte. The last
            // library id is that of the entry class.
            writer.Write([.. numbers.Select(_ => (byte)Member.Primitive), (byte)Member.Class, (byte)Member.Primitive]);
            writer.Write([.. numbers.Select(_ => (byte)Primitive.Single)]);
            writer.Write(KIND);
            writer.Write(LIBRARY_ID);
            writer.Write((byte)Primitive.Byte);
            writer.Write(LIBRARY_ID);
        }
        var (position, rotation) = (point.Position, point.Rotation);
        foreach (var number in new[] { position.X, position.Y, position.Z, rotation.X, rotation.Y, rotation.Z, rotation.W })
            writer.Write(number);
        // The nested record stands where the value of "type" belongs, between the seven numbers
        // and the coverage.
        if (index > 0)
        {
            Write(writer, Record.ClassWithId, typeId, FIRST_ENTRY_ID + 1);
        }
        else
        {
            Write(writer, Record.Class, typeId);
            writer.Write(KIND);
            writer.Write(1);
            writer.Write("value__");
            writer.Write((byte)Member.Primitive);
            writer.Write((byte)Primitive.Int32);
            writer.Write(LIBRARY_ID);
        }
        writer.Write((int)point.Type);
        writer.Write(point.Coverage);
    }

    private static void Write(BinaryWriter writer, Record record, params ReadOnlySpan<int> values)
    {
        writer.Write((byte)record);
        foreach (var value in values)
            writer.Write(value);
    }
}
