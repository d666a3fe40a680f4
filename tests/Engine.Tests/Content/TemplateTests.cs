/*
 * Checks the way from XML to a template and from there to scene objects. Read takes a text
 * directly, while Write stores a file that other templates and Content.Load find by name. Make
 * then gives a copy, and most tests compare its fields with the text or with the original. Further
 * tests cover templates built on others, copies of living objects, late reading, and the messages
 * that mistakes leave in Errors.
 */
namespace Engine.Tests;

public sealed class TemplateTests : ContentFixture
{
    [Fact]
    public void Every_kind_of_field_is_read()
    {
        // Three fields below name this one file, and the type of each decides what it receives:
        // the object, the component on it, or the template. The count of 7 shows that all three
        // arrived.
        Write("prefabs/round.xml", "<object name='Round'><Probe count='7'/></object>");
        var template = Read("""
            <object name="Gun" layer="15" tag="Loud" position="1 2 3" rotation="0 90 0">
              <Probe count="5" mask="layers 0 12" flag="true" title="A gun" mood="angry" parts="Head, Legs" limit="none" offset="1 0 -2.5"
                     turn="0 90 0" tint="#ff0000" falloff="0:1, 100:0.5" muzzle="tip" prefab="prefabs/round" other="prefabs/round"
                     spawn="prefabs/round" muzzles="tip, grip" volume="4">
                <configuration ammo="12" grip="grip">
                  <offsets><item>1 2 3</item><item>4 5 6</item></offsets>
                  <second ammo="1"/>
                </configuration>
                <modes><item ammo="3"/><item reloadTime="9"/></modes>
                <prices><item key="calm">4</item><item key="angry">8</item></prices>
                <pair left="tip" right="grip" distance="0.5"/>
                <table size="3"/>
              </Probe>
              <object name="grip"><object name="tip" position="0 0 1"/></object>
            </object>
            """);

        var gun = template.Make();
        var probe = gun.Get<Probe>()!;
        var grip = gun.Transform.Find("grip")!;
        var tip = gun.Transform.Find("tip")!;

        Assert.Equal(("Gun(Clone)", 15, "Loud"), (gun.Name, gun.Layer, gun.Tag));
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(0, 90, 0)), (gun.Transform.Position, gun.Transform.LocalAngles));
        // "layers 0 12" sets bits 0 and 12: 1 + 4096 = 0x1001.
        Assert.Equal((5, 0x1001u, true, "A gun", ProbeMood.Angry, ProbeParts.Head | ProbeParts.Legs), (probe.count, probe.mask, probe.flag, probe.title, probe.mood, probe.parts));
        Assert.Null(probe.limit);
        // The curve's last point is 100:0.5, and it holds that value at 200. The volume of 4
        // passes through the setter of Volume, which clamps it to 1.
        Assert.Equal((new Vector3(1, 0, -2.5f), new Color(1, 0, 0), 0.5f, 1f), (probe.offset, probe.tint, probe.falloff!.At(200), probe.Volume));
        // A quarter turn about Y carries the Z axis onto X. Five decimals leave room for rounding.
        Assert.Equal(1, Vector3.Transform(Vector3.UnitZ, probe.turn).X, 5);
        // "tip" stands below the Probe in the text and one level deeper than "grip", so a name may
        // point forward and to any depth. The reference must lead to the copy's own node, not to
        // the template's.
        Assert.Same(tip, probe.muzzle);
        Assert.Equal([tip, grip], probe.muzzles);
        Assert.Equal((7, 7, 7), (probe.prefab!.Get<Probe>()!.count, ((Probe)probe.other!).count, probe.spawn!.Get<Probe>()!.count));
        Assert.Equal((12, 2f, 1), (probe.configuration.ammo, probe.configuration.reloadTime, probe.configuration.second!.ammo));
        Assert.Same(grip, probe.configuration.grip);
        Assert.Equal([new Vector3(1, 2, 3), new Vector3(4, 5, 6)], probe.configuration.offsets);
        // What an item leaves out keeps the default of its class: reloadTime 2 in the first, ammo
        // 30 in the second.
        Assert.Equal([(3, 2f), (30, 9f)], probe.modes.Select(mode => (mode.ammo, mode.reloadTime)));
        Assert.Equal(8, probe.prices[ProbeMood.Angry]);
        Assert.Same(tip, probe.pair.left);
        Assert.Empty(Errors);
    }

    /// <summary>A place may stay empty, but no list ends with one, and "none" makes no place at all.</summary>
    [Theory]
    [InlineData("none", 0)]
    [InlineData("tip, ", 1)]
    [InlineData(", tip", 2)]
    public void A_list_is_as_long_as_its_last_name_says(string muzzles, int length) =>
        Assert.Equal(length, Read($"<object><Probe muzzles='{muzzles}'/><object name='tip'/></object>").Get<Probe>()!.muzzles.Length);

    [Fact]
    public void Late_templates_are_read_when_somebody_asks_or_there_is_time()
    {
        Write("tank.xml", "<object tag='tank'><Linked later='shell'/></object>");
        Write("jeep.xml", "<object tag='jeep'/>");
        Write("shell.xml", "<object tag='shell'/>");
        var late = Read("<object><object><Linked later='tank'/></object><object><Linked later='jeep'/></object></object>").Root.GetAllInChildren<Linked>(includeInactive: true).ConvertAll(linked => linked.later!);
        // Reading the outer template has read none of the files its late fields name, so the
        // counts below start from here.
        var before = Engine.Content.FilesRead;

        // Asking for the jeep reads one file, though the tank was named first.
        Assert.Equal("jeep", late[1].Copy().Tag);
        Assert.Equal(before + 1, Engine.Content.FilesRead);
        // ReadNext returns false once nothing waits. It reads the tank, whose own late field adds
        // the shell to the queue, and then the shell, which brings the count from 1 to 3.
        while (LateTemplate.ReadNext()) { }
        Assert.Equal(before + 3, Engine.Content.FilesRead);
        // The tank has been read by now, so the conversion to SceneObject opens no file.
        Assert.Equal("tank", ((SceneObject?)late[0])!.Tag);
        Assert.Equal(before + 3, Engine.Content.FilesRead);
    }

    [Fact]
    public void Copies_have_their_own_records_save_the_shared_ones()
    {
        var template = Read("<object><Probe><configuration ammo='5'/><table size='1'/><modes><item ammo='1'/></modes></Probe></object>");
        var original = template.Get<Probe>()!;
        // Set on the original after reading, to show that copies take over neither [State] values
        // nor delegates.
        original.Hits = 3;
        original.listener = () => { };
        var a = template.Make().Get<Probe>()!;
        a.configuration.ammo = 1;
        a.modes[0].ammo = 9;
        a.common.ammo = 77;
        a.table.size = 77;
        var b = template.Make().Get<Probe>()!;

        // Changes to a's configuration and modes stay with a, so b has the template's 5 and 1. The
        // records common and table are one object for all copies, so b sees 77 in both.
        Assert.Equal((5, 1, 77, 77), (b.configuration.ammo, b.modes[0].ammo, b.common.ammo, b.table.size));
        Assert.Equal(0, b.Hits);
        Assert.Null(b.listener);
        Assert.Equal(1, b.configuration.Shoot());
    }

    [Fact]
    public void The_original_never_lives_and_copies_are_created_before_they_are_handed_over()
    {
        var template = Read("<object><Probe/><object name='off' active='false'><Probe/></object></object>");
        var copy = template.Make(position: new Vector3(5, 0, 0));

        // Make returns after the copy is created and enabled. The start waits for the next frame.
        Assert.Equal(["created", "enabled"], copy.Get<Probe>()!.Life);
        Assert.Equal(new Vector3(5, 0, 0), copy.Transform.Position);
        // An inactive child is not even created, so its Life stays empty.
        Assert.Empty(copy.Transform.Children[0].Object.Get<Probe>()!.Life);
        Loop.Frame(0.02);
        Assert.Equal(["created", "enabled", "started"], copy.Get<Probe>()!.Life);
        Assert.Empty(template.Get<Probe>()!.Life);
        // FindAll gives neither the template's original nor the Probe on the inactive child.
        Assert.Equal([copy.Get<Probe>()!], Engine.Scenes.FindAll<Probe>());
    }

    [Fact]
    public void A_template_states_only_what_differs_from_another()
    {
        Write("base.xml", "<object name='Base' layer='3'><Probe count='1' title='old'><configuration ammo='9' reloadTime='4'/><common ammo='9' reloadTime='4'/><table size='3'/></Probe><object name='arm'><object name='hand'><Probe count='2'/></object></object></object>");
        var made = Read("""
            <object from="base" name="Better">
              <Probe title="new" muzzle="hand"><configuration ammo="10"/><common ammo="10"/><table size="5"/></Probe>
              <object name="arm" position="0 1 0"><object name="hand"><Probe flag="true"/></object><object name="hook"/></object>
            </object>
            """).Make();
        var probe = made.Get<Probe>()!;
        var hand = made.Transform.Find("arm/hand")!;

        // Records are merged field by field. The ammo of 10 replaces the base's 9, while
        // reloadTime keeps the base's 4 and does not fall back to the class default of 2.
        Assert.Equal((3, 1, "new", 10, 4f), (made.Layer, probe.count, probe.title, probe.configuration.ammo, probe.configuration.reloadTime));
        // The name "hand" is found although that node comes from the base.
        Assert.Same(hand, probe.muzzle);
        Assert.Equal((2, true), (hand.Get<Probe>()!.count, hand.Get<Probe>()!.flag));
        // A child with a known name changes the base's node and is not added beside it. The
        // unknown "hook" goes to the end.
        Assert.Equal(["hand", "hook"], made.Transform.Find("arm")!.Children.Select(child => child.Name));
        // The base must stay as it was. Even its shared records are copied before the new template
        // changes them, so sharing reaches only the copies made from one template.
        var old = Engine.Content.Load<Template>("base")!.Get<Probe>()!;
        Assert.Equal(("old", 9, 3), (old.title, old.common.ammo, old.table.size));
        Assert.Equal((10, 4f, 5), (probe.common.ammo, probe.common.reloadTime, probe.table.size));
    }

    [Fact]
    public void Templates_may_refer_to_each_other_in_a_circle()
    {
        Write("a.xml", "<object name='A'><Probe prefab='b' spawn='b'/></object>");
        Write("b.xml", "<object name='B'><Probe prefab='a' spawn='a' other='a'/></object>");
        var a = Engine.Content.Load<Template>("a")!;

        // Following the references from a to b and back must end at the very same object. That
        // needs a to be known by its name while it is still being read, or the two files would
        // load each other without end.
        Assert.Same(a.Root, a.Get<Probe>()!.prefab!.Get<Probe>()!.prefab);
        Assert.Same(a, a.Get<Probe>()!.spawn!.Get<Probe>()!.spawn);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_copy_of_a_living_object_refers_to_itself()
    {
        var original = new SceneObject("Cart");
        var wheel = new SceneObject("wheel", original);
        var elsewhere = new SceneObject("road");
        // One reference points into the object that is copied and one outside it, since the two
        // are treated differently.
        original.Add(new Probe { muzzle = wheel.Transform, muzzles = [wheel.Transform, elsewhere.Transform] });
        // A destroyed child must not reach the copy; the call to Single below would fail on a
        // second one.
        new SceneObject("gone", original).Destroy();
        var copy = original.Copy();

        // References to the original's own parts are turned to the matching parts of the copy.
        // Those that lead elsewhere, such as to the road, stay as they are.
        Assert.Same(copy.Transform.Children.Single(), copy.Get<Probe>()!.muzzle);
        Assert.Equal([copy.Transform.Children[0], elsewhere.Transform], copy.Get<Probe>()!.muzzles);
    }

    /// <summary>A part that the other template has is changed wherever it lies; only an unknown one is new.</summary>
    [Fact]
    public void A_template_changes_the_parts_of_another()
    {
        Write("lamp.xml", "<object><object name='post'><object name='light'><Probe count='1'/></object></object></object>");
        // "light" stands at the top here but changes post/light, which the lamp has deeper down.
        // "bulb" is not in the lamp, so the outer one becomes a new child and is not taken for the
        // one inside "shade".
        var lamp = Read("<object from='lamp'><object name='shade'><object name='bulb'/></object><object name='light'><Probe count='5'/></object><object name='bulb'/></object>").Root.Transform;
        Assert.Equal(["post", "shade", "bulb"], lamp.Children.Select(child => child.Name));
        Assert.Equal(5, lamp.Find("post/light")!.Get<Probe>()!.count);
    }

    /// <summary>
    /// Each row holds a file, the line of its mistake and a piece of the message. The line is that
    /// of the faulty attribute, not of its element: layer='32' stands in the second line of its tag
    /// and is told as 2. Enum values must be names, so mood='7' is refused as well.
    /// </summary>
    [Theory]
    [InlineData("<object>\n<Probe\n</object>", 3, "'<'")]
    [InlineData("<Probe/>", 1, "begins with <object>")]
    [InlineData("<object>\n<Probbe/></object>", 2, "no component \"Probbe\"")]
    [InlineData("<object>\n<ProbeBase/></object>", 2, "no component \"ProbeBase\"")]
    [InlineData("<object>\n\n<Probe cuont='1'/></object>", 3, "Probe has no field \"cuont\"")]
    [InlineData("<object>\n<Probe Hits='1'/></object>", 2, "no field \"Hits\"")]
    [InlineData("<object>\n<Probe velocity='1 0 0'/></object>", 2, "no field \"velocity\"")]
    [InlineData("<object><Probe>\n<configuration amo='1'/></Probe></object>", 2, "Configuration has no field \"amo\"")]
    [InlineData("<object>\n<Probe count='many'/></object>", 2, "count=\"many\": a number")]
    [InlineData("<object>\n<Probe count='1.5'/></object>", 2, "a number")]
    [InlineData("<object>\n<Probe flag='yes'/></object>", 2, "true or false")]
    [InlineData("<object>\n<Probe offset='1 2'/></object>", 2, "3 numbers")]
    [InlineData("<object>\n<Probe mood='sad'/></object>", 2, "one of Calm, Angry")]
    [InlineData("<object>\n<Probe mood='7'/></object>", 2, "one of Calm, Angry")]
    [InlineData("<object>\n<Probe muzzle='nowhere'/></object>", 2, "no node and no template \"nowhere\"")]
    [InlineData("<object><object name='a'/>\n<Probe other='a'/></object>", 2, "\"a\" has no ProbeBase")]
    [InlineData("<object><Probe>\n<modes><mode/></modes></Probe></object>", 2, "<item> belongs")]
    [InlineData("<object><Probe><prices><item key='calm'>1</item>\n<item key='calm'>1</item></prices></Probe></object>", 2, "comes twice")]
    [InlineData("<object><Probe><prices>\n<item>1</item></prices></Probe></object>", 2, "no key")]
    [InlineData("<object\nposition='up'/>", 2, "3 numbers")]
    [InlineData("<object\nlayer='32'/>", 2, "0 to 31")]
    [InlineData("<object\ncolour='red'/>", 2, "objects have no \"colour\"")]
    [InlineData("<object>\n<configuration/></object>", 2, "belongs into a component")]
    [InlineData("<object>\n<probe/></object>", 2, "did you mean \"Probe\"?")]
    [InlineData("<object from='missing'/>", 1, "no template \"missing\"")]
    [InlineData("<object from='probe'/>", 1, "built on this one")]
    [InlineData("<!DOCTYPE x [<!ENTITY e SYSTEM 'file:///etc/passwd'>]><object><Probe title='&e;'/></object>", 1, "DTD")]
    public void A_mistake_gives_one_line_with_file_line_and_reason(string xml, int line, string reason)
    {
        // The file is called "probe", so the row with from='probe' builds on itself. Without a
        // pack there is no other file of that name to fall back on.
        Write("probe.xml", xml);
        Assert.Null(Engine.Content.Load<Template>("probe"));
        // One bad file leaves one message, with no others that merely follow from it.
        var error = Assert.Single(Errors);
        Assert.StartsWith($"{Path.Combine(Folder, "probe.xml")}({line}): ", error);
        Assert.Contains(reason, error);
        Assert.DoesNotContain("mean \"velocity", error);      // worked out, so no template can set it
        // Asked again, the file still gives null, not a half-read template kept from the first
        // time.
        Assert.Null(Engine.Content.Load<Template>("probe"));
    }

    [Theory]
    [InlineData("../secret")]
    [InlineData("/etc/passwd")]
    public void No_path_leads_out_of_the_content_folders(string path)
    {
        // The path of this file begins with the whole text of Folder, so comparing the beginnings
        // of paths without a separator would take it for content.
        var beside = Folder + "-secret.txt";
        // The file has to exist, or the null below would prove nothing.
        File.WriteAllText(beside, "");
        Assert.Null(Engine.Content.Find(path));
        Assert.Null(Engine.Content.Find("../" + Path.GetFileName(beside)));
        File.Delete(beside);
    }
}
