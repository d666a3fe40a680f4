/*
 * Saves graphs to bytes and loads them again: whole, without the component that owns a link, and
 * with changed bytes. The level has two islands joined by a link, and Ferry holds the link's two
 * point nodes, which it writes into the save and takes from it again. The constructor hands Ferry
 * its nodes and gives two mesh nodes unusual values, so that a load has something to lose.
 */
namespace Engine.Tests;

public sealed class SavedGraphTests
{
    private static readonly Vector3 west = new(2, 0, 10), east = new(38, 0, 10);

    /// <summary>A link that keeps its nodes in the saved graphs.</summary>
    private sealed class Ferry : GraphModifier
    {
        public PointNode? From, To;

        public override void SerializeReferences(NavRecordWriter record)
        {
            record.Write(From);
            record.Write(To);
        }

        /// <summary>
        /// A tuple is evaluated from left to right, so From is read first, as it was written. The
        /// record is a sequence, and both methods must keep the same order.
        /// </summary>
        public override void DeserializeReferences(NavRecordReader record) => (From, To) = ((PointNode?)record.ReadNode(), (PointNode?)record.ReadNode());
    }

    private readonly NavFixture level = new NavFixture().Ground(0, 0, 12, 20).Ground(28, 0, 40, 20).Link(new(12, 0, 5), new(28, 0, 5)).Scan();
    /// <summary>
    /// NavFixture's constructor calls Statics.ResetAll, so the level must be made before the ferry;
    /// field initialisers run in the order in which they stand.
    /// </summary>
    private readonly Ferry ferry = new SceneObject("Ferry").Add<Ferry>();

    public SavedGraphTests()
    {
        (ferry.From, ferry.To) = ((PointNode)level.World.Graphs[1]!.NodeAt(0), (PointNode)level.World.Graphs[1]!.NodeAt(1));
        (level.Graph.Nodes[0].Tag, level.Graph.Nodes[0].Penalty, level.Graph.Nodes[1].Walkable) = (31, 50000, false);
    }

    [Fact]
    public void Graphs_come_back_with_their_links()
    {
        var before = level.Find(west, east);
        var old = ferry.From;
        var saved = level.World.Save(nodes: true, editorSettings: true);
        level.World.StartupCache = saved;
        level.World.LoadFromCache();

        Assert.Equal(before.Points, level.Find(west, east).Points);
        Assert.Equal(saved, level.World.Save(nodes: true, editorSettings: true));
        Assert.Equal(NavFixture.Settings, level.Graph.Settings);
        Assert.True(old!.Destroyed);
        Assert.Equal(new Vector3(12, 0, 5), ferry.From!.Position);
        Assert.Equal((31, 50000u, false), (level.Graph.Nodes[0].Tag, level.Graph.Nodes[0].Penalty, level.Graph.Nodes[1].Walkable));
    }

    [Fact]
    public void The_links_of_a_modifier_that_is_gone_lead_nowhere()
    {
        var saved = level.World.Save(nodes: true, editorSettings: false);
        ferry.Object.DestroyNow();
        var warnings = new List<string>();
        Log.Written += (_, text) => warnings.Add(text);
        level.World.Load(saved);
        Assert.False(level.Find(west, east).Found);
        Assert.StartsWith("Tried to deserialize a Ferry reference, but the link could not be found in the scene.", Assert.Single(warnings));
    }

    [Fact]
    public void Damage_is_refused_with_a_reason_and_changes_nothing()
    {
        var saved = level.World.Save(nodes: true, editorSettings: true);
        byte[] Changed(int at) => [.. saved[..at], (byte)(saved[at] + 1), .. saved[(at + 1)..]];
        Assert.Contains("no saved graphs", Refuse([]));
        Assert.Contains("no saved graphs", Refuse(Changed(0)));
        // Byte 4 belongs to the version, which is 1 in a fresh save, so adding one gives the 2
        // that the message names.
        Assert.Contains("version 2", Refuse(Changed(4)));
        Assert.Contains("bytes long", Refuse(saved[..^1]));
        Assert.Contains("checksum", Refuse(Changed(saved.Length / 2)));

        // A file that was made to look sound must not take memory or reach beyond its arrays.
        var dice = new Dice(5);
        for (var i = 0; i < 2000; i++)
        {
            var forged = saved.ToArray();
            forged[dice.Range(NavFileWriter.HeadLength, saved.Length)] = (byte)dice.Range(0, 256);
            // The sum over all that follows the head is written anew at byte 12. Otherwise the
            // checksum would refuse the forgery before the reader came to the changed byte.
            BitConverter.TryWriteBytes(forged.AsSpan(12), NavFileReader.Sum(forged.AsSpan(NavFileWriter.HeadLength)));
            try
            {
                // A forgery may be read or be refused with InvalidDataException; another
                // exception, such as an index out of range, gets past the catch and fails the
                // test.
                new NavFileReader(level.World, forged).Read();
            }
            catch (InvalidDataException)
            {
            }
        }
        Assert.True(level.Find(west, east).Found);

        string Refuse(byte[] data) => Assert.Throws<InvalidDataException>(() => level.World.Load(data)).Message;
    }
}
