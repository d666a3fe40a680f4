/*
 * Checks how packs and the game live side by side under one set of content names. Most tests write
 * the game's files with Write, open a pack, and load names that begin with the pack's Prefix
 * beside the plain names of the game. Tags and object identity then tell whose file was used.
 * Linked and Named give the templates here references and names to hold.
 */
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public class PackTests : PackFixture
{
    private static string Tagged(string tag) => $"<object tag=\"{tag}\"/>";

    [Fact]
    public void Packs_and_the_game_each_have_files_of_the_same_names()
    {
        Write("prefabs/rifle.xml", Tagged("game"));
        var red = Open(("prefabs/rifle.xml", Tagged("red")), ("content.xml", "<object from=\"prefabs/rifle\"/>"));
        var blue = Open(("prefabs/rifle.xml", Tagged("blue")), ("content.xml", "<object from=\"prefabs/rifle\"/>"));

        // Both packs say "prefabs/rifle" without a prefix, so the name is looked up from the pack
        // that says it. A pack's own file comes before the game's, and the game's plain name is
        // untouched by either.
        Assert.Equal("red", Content.Load<Template>(red.Prefix + "content")!.Root.Tag);
        Assert.Equal("blue", Content.Load<Template>(blue.Prefix + "content")!.Root.Tag);
        Assert.Equal("game", Content.Load<Template>("prefabs/rifle")!.Root.Tag);
    }

    [Fact]
    public void What_a_pack_borrows_stays_the_games_one_object()
    {
        Write("prefabs/bullet.xml", "<object/>");
        Write("prefabs/rifle.xml", "<object><Linked first=\"prefabs/bullet\"/></object>");
        // The pack has a bullet but no rifle. The rifle is therefore the game's, and the
        // "prefabs/bullet" inside it keeps meaning the game's bullet, even where the pack's
        // content builds on that rifle.
        var pack = Open(("content.xml", "<object from=\"prefabs/rifle\"/>"), ("prefabs/bullet.xml", Tagged("pack")));
        var bullet = Content.Load<Template>("prefabs/bullet");

        Assert.Same(Content.Load<Template>("prefabs/rifle"), Content.Load<Template>(pack.Prefix + "prefabs/rifle"));
        Assert.Same(bullet!.Root, Content.Load<Template>(pack.Prefix + "content")!.Get<Linked>()!.first);
    }

    /// <summary>A model of the game that is loaded while a pack is read has the game's colours, then and later.</summary>
    [Fact]
    public void Colours_of_a_pack_are_on_its_own_models()
    {
        Write("materials/palette.xml", "<material _Color=\"#00ff00\"/>");
        var pack = Open(("materials/palette.xml", "<material _Color=\"#ff0000\"/>"), ("content.xml", "<object><Painted/></object>"));
        // Painted keeps the first material it meets, so one left by earlier work would hide what
        // this load finds.
        Painted.seen = null;

        Content.Load<Template>(pack.Prefix + "content")!.Make();

        // The game's green has an R of 0 and the pack's red an R of 1, so R 0 in seen means that
        // the plain name "palette" led to the game although a pack was being read.
        Assert.Equal((0, 1), (Painted.seen!.Color.R, Material.Named("palette").Color.R + Material.Named("palette").Color.G));
        Assert.Equal(1, Material.Named(pack.Prefix + "palette").Color.R);
    }

    /// <summary>
    /// Each mistake costs only the field, the object or the entry that holds it. It is told with its line and with what was probably meant.
    /// </summary>
    [Fact]
    public void Of_a_file_with_many_mistakes_all_else_is_there()
    {
        var pack = Open(("content.xml", """
            <object tag="whole" layer="40">
              <Probe cuont="1" title="still there" mood="sad">
                <modes><item ammo="3" amo="4"/><thing/><item ammo="5"/></modes>
              </Probe>
              <Prob/>
              <object from="wheal"/>
              <object name="last"/>
            </object>
            """), ("wheel.xml", "<object/>"), ("text/english.xml", "<texts>\n<text key=\"a\" value=\"b\"/>\n<item/>\n<text key=\"c\"/></texts>"), ("lua/rules.lua", "x = 1\nif true the\nend"));
        var root = Content.Load<Template>(pack.Prefix + "content")!.Root;
        // Of three elements one is left: <item> has the wrong name, and the last <text> lacks its
        // value.
        Assert.Equal("a", pack.ReadList("text/english.xml", "text", "key", "value").Single().Attribute("key")!.Value);
        pack.ReadAll();

        // The component "Prob" and the object from "wheal" are dropped whole, so "last" is the
        // root's single child.
        Assert.Equal(("whole", "still there", "last"), (root.Tag, root.Get<Probe>()!.title, root.Transform.Children.Single().Name));
        // <thing/> leaves no empty entry behind, and the item with the misspelt "amo" keeps its
        // ammo of 3.
        Assert.Equal([3, 5], root.Get<Probe>()!.modes.Select(mode => mode.ammo));
        string[] expected =
        [
            "content.xml(1): layers go from 0 to 31", "content.xml(5): there is no component \"Prob\"; did you mean \"Probe\"?", "content.xml(6): there is no template \"wheal\"; did you mean \"wheel\"?",
            "content.xml(2): Probe has no field \"cuont\"; did you mean \"count\"?", "content.xml(2): mood=\"sad\": one of Calm, Angry belongs here",
            "content.xml(3): Configuration has no field \"amo\"; did you mean \"ammo\"?", "content.xml(3): <thing> stands where an <item> belongs",
            "text/english.xml(3): <item> stands where a <text> belongs", "text/english.xml(4): the <text> has no \"value\"", "lua/rules.lua(2): ",
        ];
        // Zip stops at the shorter list, so the counts are compared first. They also show that
        // ReadAll tells no mistake again that the earlier calls have told.
        Assert.Equal(expected.Length, pack.Mistakes.Count);
        Assert.All(expected.Zip(pack.Mistakes), pair => Assert.StartsWith(pair.First, pair.Second));
    }

    [Fact]
    public void A_file_that_names_itself_builds_on_the_games()
    {
        Write("prefabs/rifle.xml", "<object tag=\"game\" layer=\"3\"/>");
        // Inside the pack's own rifle, "prefabs/rifle" cannot mean itself, so it means the game's.
        // The tag is replaced and layer 3 is inherited.
        var pack = Open(("prefabs/rifle.xml", "<object from=\"prefabs/rifle\" tag=\"pack\"/>"));

        var root = Content.Load<Template>(pack.Prefix + "prefabs/rifle")!.Root;
        Assert.Equal(("pack", 3), (root.Tag, root.Layer));
    }

    [Fact]
    public void Names_that_are_looked_up_later_remember_their_pack()
    {
        Write("prefabs/rifle.xml", "<object/>");
        var pack = Open(("content.xml", "<object><Named what=\"prefabs/rifle\"/></object>"), ("prefabs/rifle.xml", Tagged("pack")));
        // The field is marked [ContentName], so the string read from it finds the pack's rifle
        // although the test adds no prefix. A plain "prefabs/rifle" would give the game's, which
        // has no such tag.
        var name = Content.Load<Template>(pack.Prefix + "content")!.Get<Named>()!.what;

        Assert.Equal("pack", Content.Load<Template>(name)!.Root.Tag);
    }

    [Fact]
    public void A_packed_file_holds_the_folder()
    {
        var folder = Lay("sample", ("content.xml", Tagged("packed")), ("lua/rules.lua", "x = 1"));
        var file = Path.Combine(Home, "sample.tvc");
        PackFile.Pack(folder, file);
        var pack = ContentPack.Open(file);

        Assert.Equal("packed", Content.Load<Template>(pack.Prefix + "content")!.Root.Tag);
        Assert.Equal(pack.Number, Content.Load<TextAsset>(pack.Prefix + "lua/rules")!.Bundle);
        pack.Close();
        // For a pack opened from a file, Folder is gone after Close. A pack opened from a folder
        // leaves that folder in place, as the next test relies on.
        Assert.False(Directory.Exists(pack.Folder));
    }

    [Fact]
    public void A_closed_pack_is_gone_and_opens_anew_as_it_now_is()
    {
        var folder = Lay("sample", ("content.xml", Tagged("old")), ("textures/red.png", ""));
        var (prefix, left) = OpenAndClose(folder);
        // Objects with finalizers outlive the first collection. Once their finalizers have run,
        // the second one can free them and what they hold.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();

        Assert.Null(Content.Find<Template>(prefix + "content"));
        Assert.False(left.TryGetTarget(out _));
        File.WriteAllText(Path.Combine(folder, "content.xml"), Tagged("new"));
        // Opening the same folder again reads the disk, so the changed text appears instead of the
        // old template.
        Assert.Equal("new", Content.Load<Template>(ContentPack.Open(folder).Prefix + "content")!.Root.Tag);
    }

    /// <summary>
    /// Kept out of line so that no local of the calling test still holds the pack or its root.
    /// Inlined, they could stay reachable during the collection, and the weak reference would still
    /// find its target.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static (string Prefix, WeakReference<SceneObject> Left) OpenAndClose(string folder)
    {
        var pack = ContentPack.Open(folder);
        var root = Content.Load<Template>(pack.Prefix + "content")!.Root;
        pack.Close();
        return (pack.Prefix, new(root));
    }
}

public sealed class Linked : Component
{
    public SceneObject? first;
    public LateTemplate? later;
}

public sealed class Named : Component
{
    [ContentName] public string what = "";
}

public sealed class OnlyOne : Component
{
    public static OnlyOne? instance;
}
