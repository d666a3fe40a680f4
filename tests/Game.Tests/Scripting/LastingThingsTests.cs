/*
 * Lets scripts change things that outlive a scene, such as templates, a shared material, a mesh
 * and a kept sound source, and checks that the next scene finds them as they were. Look puts the
 * state of all of them into one line of text, which is compared before the script, after it and
 * after the next scene has loaded. A second test checks that colouring the material of one object
 * leaves the shared material alone.
 */
namespace Game.Tests;

public sealed class LastingThingsTests : ScriptedGame
{
    private readonly Template rifle, rocket;
    private readonly Material palette;
    private readonly Mesh mesh;
    private readonly AudioSource music;

    public LastingThingsTests()
    {
        SoundMixer.Load("sounds/mixers.xml");
        (rifle, rocket) = (Content.Load<Template>("prefabs/weapons/rifle")!, Content.Load<Template>("prefabs/weapons/shots/rocket")!);
        (palette, mesh) = (Material.Named("palette"), Shapes.Box);
        music = new SceneObject("music").Add(new AudioSource { Volume = 0.5f });
        // Gives the object a renderer with the shared palette, so that Look can tell whether a
        // script has exchanged its material.
        music.Object.Add(new ModelRenderer { SharedMaterials = [palette] });
    }

    /// <summary>
    /// The order matters: the test compares the beginning and the end of this text. A property that
    /// is to be restored must be added here, or its loss goes unseen.
    /// </summary>
    private string Look() =>
        $"{rifle.Root.Name} {rifle.Root.Transform.LocalScale} {rifle.Get<Weapon>()!.configuration.reloadTime} {rocket.Get<Projectile>()!.configuration.damage} "
            + $"{palette.Color} {string.Join(' ', palette.Keywords)} {mesh.Positions.Length} {music.Volume} {music.Object.ActiveSelf} {music.Get<ModelRenderer>()!.SharedMaterial == palette}";

    /// <summary>Within the match all share what a script has written; the next match begins as if there had been none.</summary>
    [Fact]
    public void What_scripts_write_lasts_as_long_as_their_match()
    {
        // An empty scene in a folder of its own serves as the next match, so that it changes
        // nothing itself.
        var folder = Directory.CreateTempSubdirectory("next").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "scenes"));
        File.WriteAllText(Path.Combine(folder, "scenes", "Next.xml"), "<scene/>");
        Content.AddFolder(folder);
        // Keeps the object through the change of scene, so that Look can still read it afterwards.
        Scenes.Keep(music.Object);
        foreach (var (name, value) in new (string, object)[] { ("rifle", rifle.Root), ("rocket", rocket.Root), ("material", palette), ("mesh", mesh), ("music", music) })
            engine.Set(name, value);
        var before = Look();
        // The volume is written four times, 0.3, 0.2, 0.1 and 0, and the active state twice. What
        // must come back is the value before the first write, 0.5 for the volume, and not the one
        // before the last.
        Run("""
            rifle.name = 'stick'
            rifle.transform.localScale = Vector3(3, 3, 3)
            rifle:GetComponent(Weapon).reloadTime = 99
            rocket:GetComponent(Projectile).damage = 0
            material:SetColor('_Color', Color(1, 0, 1))
            material:EnableKeyword('TWOSIDED')
            mesh:Clear()
            for volume = 3, 0, -1 do music.volume = volume / 10 end
            music.sceneObject:SetActive(true)
            music.sceneObject:SetActive(false)
            music.sceneObject:GetComponent(MeshRenderer).sharedMaterial = Material(nil)
            """);
        Assert.StartsWith("stick <3, 3, 3> 99 0", Look());
        // From the left: the keyword, no positions in the mesh, volume 0, not active, and a
        // material other than the palette.
        Assert.EndsWith("TWOSIDED 0 0 False False", Look());
        // Must stand before the misdeeds, so that the four errors counted below are theirs alone.
        Assert.Empty(Errors);
        // Values may be written, but destroying a lasting thing or tying it to another is refused,
        // with one error each.
        foreach (var misdeed in new[] { "SceneObject.Destroy(rifle)", "SceneObject.Destroy(music)", "rifle.transform.parent = music.transform", "music.transform:SetParent(rifle.transform)" })
            Run(misdeed);
        Assert.Equal(4, Errors.Count(line => line.Contains("template")));

        Scenes.Load("Next");
        // The old state must be back by the end of the first frame of the new scene.
        Play(1 / 60f);
        Assert.Equal(before, Look());
    }
    /// <summary>A box that a script paints with the game's palette and then dyes red must not dye every soldier, flower and gun.</summary>
    [Theory]
    [InlineData("MeshRenderer")]
    [InlineData("LineRenderer")]
    public void A_colour_for_one_thing_leaves_all_others_as_they_are(string kind)
    {
        engine.Set("paint", palette);
        var before = palette.Color;
        // With two dollar signs a double brace takes the value and a third stays as text, so the
        // table reads {MeshRenderer} in Lua.
        Run($$"""
            thing = SceneObject('thing', {{{kind}}}):GetComponent({{kind}})
            thing.material = paint
            thing.material.color = Color(1, 0, 0)
            """);
        Assert.Equal(before, palette.Color);
        // The shared material of the thing is red as well, so after the write it holds a material
        // of its own instead of the palette.
        Holds("thing.material.color == Color(1, 0, 0) and thing.sharedMaterial.color == Color(1, 0, 0)");
    }
}
