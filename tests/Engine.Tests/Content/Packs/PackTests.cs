using System.Runtime.CompilerServices;

namespace Engine.Tests.Templates;

public class PackTests : PackFixture
{
    private static string Tagged(string tag) => $"<object tag=\"{tag}\"/>";

    [Fact]
    public void Packs_and_the_game_each_have_files_of_the_same_names()
    {
        Write("prefabs/rifle.xml", Tagged("game"));
        var red = Open(("prefabs/rifle.xml", Tagged("red")), ("content.xml", "<object from=\"prefabs/rifle\"/>"));
        var blue = Open(("prefabs/rifle.xml", Tagged("blue")), ("content.xml", "<object from=\"prefabs/rifle\"/>"));

        Assert.Equal("red", Content.Load<Template>(red.Prefix + "content")!.Root.Tag);
        Assert.Equal("blue", Content.Load<Template>(blue.Prefix + "content")!.Root.Tag);
        Assert.Equal("game", Content.Load<Template>("prefabs/rifle")!.Root.Tag);
    }

    [Fact]
    public void What_a_pack_borrows_stays_the_games_one_object()
    {
        Write("prefabs/bullet.xml", "<object/>");
        Write("prefabs/rifle.xml", "<object><Linked first=\"prefabs/bullet\"/></object>");
        var pack = Open(("content.xml", "<object from=\"prefabs/rifle\"/>"), ("prefabs/bullet.xml", Tagged("pack")));
        var bullet = Content.Load<Template>("prefabs/bullet");

        Assert.Same(Content.Load<Template>("prefabs/rifle"), Content.Load<Template>(pack.Prefix + "prefabs/rifle"));
        Assert.Same(bullet!.Root, Content.Load<Template>(pack.Prefix + "content")!.Get<Linked>()!.first);
    }

    [Fact]
    public void A_file_that_names_itself_builds_on_the_games()
    {
        Write("prefabs/rifle.xml", "<object tag=\"game\" layer=\"3\"/>");
        var pack = Open(("prefabs/rifle.xml", "<object from=\"prefabs/rifle\" tag=\"pack\"/>"));

        var root = Content.Load<Template>(pack.Prefix + "prefabs/rifle")!.Root;
        Assert.Equal(("pack", 3), (root.Tag, root.Layer));
    }

    [Fact]
    public void Names_that_are_looked_up_later_remember_their_pack()
    {
        Write("prefabs/rifle.xml", "<object/>");
        var pack = Open(("content.xml", "<object><Named what=\"prefabs/rifle\"/></object>"), ("prefabs/rifle.xml", Tagged("pack")));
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
        Assert.False(Directory.Exists(pack.Folder));
    }

    [Fact]
    public void A_closed_pack_is_gone_and_opens_anew_as_it_now_is()
    {
        var folder = Lay("sample", ("content.xml", Tagged("old")), ("textures/red.png", ""));
        var (prefix, left) = OpenAndClose(folder);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();

        Assert.Null(Content.Find<Template>(prefix + "content"));
        Assert.False(left.TryGetTarget(out _));
        File.WriteAllText(Path.Combine(folder, "content.xml"), Tagged("new"));
        Assert.Equal("new", Content.Load<Template>(ContentPack.Open(folder).Prefix + "content")!.Root.Tag);
    }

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
