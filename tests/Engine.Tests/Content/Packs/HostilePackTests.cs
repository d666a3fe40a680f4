/*
 * Feeds broken and ill-meant packs to ContentPack and checks that each is refused or reported.
 * Faults in a template or model appear in the pack's Mistakes once the content is loaded, while an
 * archive with bad names, damage or too much data makes ContentPack.Open throw. Packs are laid out
 * as folders or archives under the fixture's directories, and WriteModel adds GLB files written by
 * hand.
 */
using System.IO.Compression;
using System.Text;

namespace Engine.Tests;

/// <summary>Nothing in a pack may harm the game, and whatever is wrong costs one line that says where.</summary>
public class HostilePackTests : PackFixture
{
    /// <summary>
    /// Insert with a count repeats the text, and the size given beforehand spares the builder from
    /// growing.
    /// </summary>
    private static string Many(string text, int count) => new StringBuilder(text.Length * count).Insert(0, text, count).ToString();

    /// <summary>
    /// Each pair holds the text of content.xml and the beginning of the first mistake it must
    /// cause. The last three exceed the limit on a template in different ways: by depth, by width,
    /// and by including "eight" eight times, which makes 8 * 901 + 1 = 7209 objects out of a short
    /// text.
    /// </summary>
    public static TheoryData<string, string> Templates => new()
    {
        { "<object>", "content.xml(1): " },
        { "", "content.xml(1): " },
        { "<!DOCTYPE a [<!ENTITY b \"c\">]><object/>", "content.xml(1): " },
        { "<object>\n<Nonsense/></object>", "content.xml(2): there is no component \"Nonsense\"" },
        { "<object><OnlyOne/></object>", "content.xml(1): the game alone has a \"OnlyOne\"" },
        { "<object from=\"prefabs/service\"/>", "content.xml(1): the game alone has a \"OnlyOne\"" },
        { "<object><Linked first=\"prefabs/service\"/></object>", "content.xml(1): the game alone has a \"OnlyOne\"" },
        { "<object><Linked later=\"prefabs/service\"/></object>", "content.xml(1): the game alone has a \"OnlyOne\"" },
        { "<object from=\"../../outside\"/>", "content.xml(1): there is no template" },
        { "<object from=\"/etc/passwd\"/>", "content.xml(1): there is no template" },
        { "<object from=\"content\"/>", "content.xml(1): the template \"content\" is built on this one" },
        { "<object model=\"models/claims\"/>", "models/claims.glb: the model is too large" },
        { "<object model=\"models/circle\"/>", "models/circle.glb: " },
        { "<object model=\"models/elsewhere\"/>", "models/elsewhere.glb: " },
        { "<object><Animator controller=\"animators/circle\"/></object>", "animators/circle.xml(1): controllers are built on each other without an end" },
        { Many("<object>", 20000) + Many("</object>", 20000), "content.xml(1): a template has at most" },
        { "<object>" + Many("<object/>", 6000) + "</object>", "content.xml(1): a template has at most" },
        { "<object>" + Many("<object from=\"eight\"/>", 8) + "</object>", "content.xml(1): a template has at most" },
    };

    [Theory]
    [MemberData(nameof(Templates))]
    public void A_bad_file_costs_one_line_that_says_where(string content, string expected)
    {
        Write("prefabs/service.xml", "<object><OnlyOne/></object>");
        var pack = Open(("content.xml", content), ("animators/circle.xml", "<animator from=\"animators/other\"/>"), ("animators/other.xml", "<animator from=\"animators/circle\"/>"),
            ("eight.xml", "<object>" + Many("<object/>", 900) + "</object>"));
        Directory.CreateDirectory(Path.Combine(pack.Folder, "models"));
        // The header claims 500 million corners, 6 GB at 12 bytes each, without any data behind
        // it. The model must be refused by its claim, before memory is taken.
        WriteModel(pack.Folder, "claims", "\"accessors\":[{\"componentType\":5126,\"type\":\"VEC3\",\"count\":500000000,\"min\":[0,0,0],\"max\":[0,0,0]}],\"meshes\":[{\"primitives\":[{\"attributes\":{\"POSITION\":0}}]}],\"nodes\":[{\"mesh\":0}]");
        // Each of the two nodes is the child of the other, so a walk down the tree would never
        // end.
        WriteModel(pack.Folder, "circle", "\"nodes\":[{\"children\":[1]},{\"children\":[0]}]");
        WriteModel(pack.Folder, "elsewhere", "\"buffers\":[{\"uri\":\"../secret.bin\",\"byteLength\":4}]");
        // The models were added after the first opening, so the pack is opened again with them in
        // place.
        pack = ContentPack.Open(pack.Folder);

        Content.Load<Template>(pack.Prefix + "content");

        // Only the beginning is compared; where the expected text ends after the place, the reason
        // is left open.
        Assert.StartsWith(expected, pack.Mistakes[0]);
    }

    /// <summary>
    /// "A.xml" is a good name by itself, but it differs only in case from the "a.xml" packed beside
    /// it, and some file systems take the two for one.
    /// </summary>
    public static TheoryData<string, string> Names => new()
    {
        { "../outside.xml", "is no name" }, { "/etc/passwd", "is no name" }, { "a/../../b", "is no name" }, { "C:\\windows\\a.xml", "is no name" },
        { "a\\b.xml", "is no name" }, { "con.xml", "is no name" }, { "A.xml", "comes twice" },
    };

    [Theory]
    [MemberData(nameof(Names))]
    public void An_archive_with_a_bad_name_is_not_unpacked(string name, string expected)
    {
        var reason = Assert.Throws<InvalidDataException>(() => ContentPack.Open(Archive(("a.xml", "<object/>"), (name, "x"))));

        Assert.Contains(expected, reason.Message);
        // The good file that comes first in the archive must not be left behind either. The folder
        // may not exist at all, which counts as empty.
        Assert.Empty(Directory.Exists(UserFiles.PathOf("Unpacked")) ? Directory.GetFileSystemEntries(UserFiles.PathOf("Unpacked")) : []);
    }

    [Fact]
    public void Damage_to_an_archive_is_noticed()
    {
        var file = Archive(("content.xml", "<object tag=\"whole\"/>"));
        var bytes = File.ReadAllBytes(file);
        // This copy is cut before the byte below is changed, so the cut is its only fault. It
        // loses a part of the closing record of the ZIP format, which is at least 22 bytes long.
        File.WriteAllBytes(file + "1", bytes[..^20]);
        // Turns "whole" into "xhole" without changing any length, so only a check of the contents
        // can notice. The word must lie uncompressed in the archive; if it were not found, the
        // index of -1 would throw here.
        bytes[bytes.AsSpan().IndexOf("whole"u8)]++;
        File.WriteAllBytes(file, bytes);

        Assert.Contains("damaged", Assert.Throws<InvalidDataException>(() => ContentPack.Open(file)).Message);
        Assert.Throws<InvalidDataException>(() => ContentPack.Open(file + "1"));
    }

    [Fact]
    public void Sizes_are_added_up_before_anything_is_unpacked()
    {
        var file = Path.Combine(Home, "zeros.tvc");
        // Eighty blocks of 1 MB exceed the limit of 64, yet zeros shrink to very little, so the
        // size of the archive itself gives no hint. Both usings close before the pack is opened,
        // as the archive is complete only then.
        using (var archive = ZipFile.Open(file, ZipArchiveMode.Create))
            using (var entry = archive.CreateEntry("zeros.bin").Open())
                for (var i = 0; i < 80; i++)
                    entry.Write(new byte[1 << 20]);

        Assert.Contains("larger than 64 MB", Assert.Throws<InvalidDataException>(() => ContentPack.Open(file)).Message);
    }

    [Fact]
    public void A_link_that_leads_out_of_the_folder_is_not_followed()
    {
        if (OperatingSystem.IsWindows())
            return;     // making links needs special rights there
        File.WriteAllText(Path.Combine(Home, "secret.xml"), "<object/>");
        var folder = Lay("linked", ("content.xml", "<object from=\"link\"/>"));
        File.CreateSymbolicLink(Path.Combine(folder, "link.xml"), Path.Combine(Home, "secret.xml"));
        var pack = ContentPack.Open(folder);

        // The pack itself opens, but "link" counts as missing, so the template built on it cannot
        // be loaded.
        Assert.Null(Content.Load<Template>(pack.Prefix + "content"));
    }

    /// <summary>
    /// Writes a GLB file that has only a JSON part, so the text may claim things that no library
    /// would save.
    /// </summary>
    private static void WriteModel(string folder, string name, string json)
    {
        var text = Encoding.UTF8.GetBytes("{\"asset\":{\"version\":\"2.0\"}," + json + "}");
        // Rounds up to a multiple of four, as the format demands: 41 becomes 44, and 44 stays.
        var length = (text.Length + 3) & ~3;
        using var writer = new BinaryWriter(File.Create(Path.Combine(folder, "models", name + ".glb")));
        // Five ints of four bytes each make the 20 bytes that the total length counts on top of
        // the text.
        foreach (var number in new[] { 0x46546C67, 2, 20 + length, length, 0x4E4F534A })
            writer.Write(number);
        writer.Write(text);
        // The gap is filled with spaces, which JSON ignores at its end.
        writer.Write(Encoding.UTF8.GetBytes(new string(' ', length - text.Length)));
    }
}
