/*
 * Loads, adds, unloads and reloads small scenes written as XML by the tests, and checks what is
 * heard, what is left and which errors are reported. A load is only asked for at first; the change
 * itself happens inside a later Loop.Frame, which is why nearly every step here is followed by
 * Frame. The handler of SceneLoaded writes into the same list as Witness, so its place among the
 * component calls can be compared as one text. Later tests cover loading in steps, broken content,
 * the clock after a load and repeatable physics.
 */
namespace Engine.Tests;

public sealed class SceneChangeTests : ContentFixture
{
    public SceneChangeTests()
    {
        Witness.Heard.Clear();
        // The place in this list is the build index: First is 0 and Second is 1, read from
        // scenes/other.xml. Loose is not listed, so it is found by its file name and has the index
        // -1.
        Write("scenes/scenes.xml", "<scenes><scene name='First'/><scene name='Second' file='scenes/other'/></scenes>");
        Write("scenes/First.xml", "<scene><object name='a'><Witness/></object><object name='b'><Probe muzzle='a'/></object></scene>");
        Write("scenes/other.xml", "<scene><object name='c'><Witness/></object></scene>");
        Write("scenes/Loose.xml", "<scene><object name='d'><Witness/></object></scene>");
        Engine.Scenes.SceneLoaded += (scene, mode) => Witness.Heard.Add($"[{scene.Name} {scene.BuildIndex} {mode}]");
    }

    /// <summary>
    /// Taking the calls also empties the list, so each result holds only what was heard since the
    /// last one.
    /// </summary>
    private static string Frame()
    {
        Loop.Frame(1 / 60.0);
        return Witness.Take();
    }

    [Fact]
    public void The_loaded_call_comes_between_creation_and_first_start()
    {
        var load = Engine.Scenes.Load(0)!;
        Assert.False(load.IsDone);
        Assert.Equal("a.created a.enabled [First 0 Single] a.started a.step a.frame a.late", Frame());
        Assert.Equal((1f, "First", 0), (load.Progress, Engine.Scenes.Active.Name, Engine.Scenes.Active.BuildIndex));
        Assert.Equal("a", Engine.Scenes.Find<Probe>()!.muzzle!.Name);

        Engine.Scenes.Load("Second");
        // The old scene is gone completely before anything of the new one is created, and the new
        // one gets its full first frame at once.
        Assert.Equal("a.disabled a.destroyed c.created c.enabled [Second 1 Single] c.started c.step c.frame c.late", Frame());
        Engine.Scenes.Load("Loose", LoadMode.Additive);
        Assert.StartsWith("d.created d.enabled [Loose -1 Additive]", Frame());
        // An added scene does not become the active one, so the Reload below concerns Second.
        Assert.Equal("Second", Engine.Scenes.Active.Name);
        Engine.Scenes.Unload(Engine.Scenes.FindScene("Loose")!);
        Assert.StartsWith("d.disabled d.destroyed c.step", Frame());
        Engine.Scenes.Reload();
        Assert.StartsWith("c.disabled c.destroyed c.created", Frame());
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData("<scenes><scene name='First'></scenes>")]
    [InlineData("<scenes>\n<scene/></scenes>")]
    public void A_broken_list_of_scenes_is_no_silent_black_window(string list)
    {
        // Replaces the list from the constructor before the first Load reads it. Of the two, one
        // is not well-formed and the other has a scene without a name; both must throw from Load
        // itself, with the file and line in the message.
        Write("scenes/scenes.xml", list);
        Assert.Matches(@"scenes\.xml\(\d\): .", Assert.Throws<ContentException>(() => Engine.Scenes.Load(0)).Message);
    }

    [Fact]
    public void Kept_objects_outlive_all_scenes()
    {
        Engine.Scenes.Load(0);
        Frame();
        var a = Engine.Scenes.Find<Witness>()!;
        Engine.Scenes.Keep(a.Object);
        Engine.Scenes.Load(1);
        Assert.DoesNotContain("a.destroyed", Frame());
        Assert.True(a);
        // The kept object is found ahead of those of the new scene.
        Assert.Equal([a.Object, Engine.Scenes.FindObject("c")!], Engine.Scenes.FindAll<Witness>().Select(w => w.Object));
    }

    [Fact]
    public void A_long_load_is_spread_while_the_old_scene_runs()
    {
        Engine.Scenes.Load(1);
        Frame();
        Write("scenes/Big.xml", $"<scene>{string.Concat(Enumerable.Range(0, 500).Select(i => $"<object name='o{i}'><Probe count='{i}'/></object>"))}</scene>");
        var load = Engine.Scenes.LoadInSteps("Big")!;
        var progress = new List<float>();
        while (!load.IsDone)
        {
            // In the frame of the change the old scene ends and gets no more calls. That text is
            // swapped for the usual one, so a single comparison serves all frames of the load.
            Assert.Equal("c.step c.frame c.late", Frame().Replace("c.disabled c.destroyed [Big -1 Single]", "c.step c.frame c.late"));
            progress.Add(load.Progress);
        }
        // Neither all at once nor in a trickle: 500 objects in 5 to 30 frames are about 17 to 100
        // a frame.
        Assert.InRange(progress.Count, 5, 30);
        // Equal to its own sorted copy, so progress never goes back.
        Assert.Equal(progress.Order(), progress);
        Assert.Equal(500, Engine.Scenes.FindAll<Probe>().Count);
        // The last root is the last object in the file, so loading in pieces keeps the order.
        Assert.Equal(499, Engine.Scenes.Find<Probe>()!.Object.Scene.Roots[^1].Get<Probe>()!.count);
    }

    [Fact]
    public void A_broken_object_is_left_out_and_a_broken_scene_is_not_entered()
    {
        Write("scenes/Half.xml", """
            <scene>
              <object name="ok"><Witness/><object name="bad"><Nonsense/></object></object>
              <object name="worse"><Probe count="x"/></object>
              <Witness/>
            </scene>
            """);
        Engine.Scenes.Load("Half");
        Assert.StartsWith("ok.created", Frame());
        Assert.Equal(["(2)", "(4)", "(3)"], Errors.Select(error => error[error.IndexOf('(')..(error.IndexOf(')') + 1)]));
        // Only the broken child is missing; its parent lives on without it.
        Assert.Empty(Engine.Scenes.FindObject("ok")!.Transform.Children);
        Assert.Null(Engine.Scenes.FindObject("worse"));

        Errors.Clear();
        Write("scenes/Broken.xml", "<scene>");
        var load = Engine.Scenes.Load("Broken")!;
        Frame();
        // A file that cannot be read still gives a load to ask, which fails in the frame. An
        // unknown name or index gives null at once. Each of the three reports one error and leaves
        // Half active.
        Assert.True(load is { IsDone: true, HasFailed: true });
        Assert.Null(Engine.Scenes.Load("Nowhere"));
        Assert.Null(Engine.Scenes.Load(17));
        Assert.Equal("Half", Engine.Scenes.Active.Name);
        Assert.Equal(3, Errors.Count);
    }

    [Fact]
    public void A_loading_hitch_is_no_game_time()
    {
        Engine.Scenes.Load(0);
        Loop.Frame(0.01);
        var before = Clock.Time;
        // The first frame did the loading, so the time that took would show up as the length of
        // this one. Of the 5 seconds, only a sixtieth may count as game time.
        Loop.Frame(5);
        Assert.Equal(1f / 60, Clock.Time - before, 4);
    }

    [Fact]
    public void What_was_played_before_changes_nothing()
    {
        // For i = 2 this gives a box of size 0.2 1 0.3 at 1.4 0.5 0.2. The nine boxes differ and
        // lie unevenly, so the wreck tumbles as it falls.
        var parts = string.Concat(Enumerable.Range(1, 9).Select(i => $"<object position='{i * 0.7f} {1f / i} 0.{i}'><BoxCollider size='0.{i} 1 0.3'/></object>"));
        Write("scenes/Wreck.xml", $"<scene><object name='wreck' position='0 9 0'><Rigidbody/>{parts}</object><object><BoxCollider size='50 1 50'/></object></scene>");
        // Compared exactly, without tolerance: twenty colliders made and destroyed beforehand must
        // not change even the last bit.
        Assert.Equal(PlayWreck(after: 0), PlayWreck(after: 20));

        static (Vector3, Quaternion, float) PlayWreck(int after)
        {
            Dice.Seed(7);
            Engine.Scenes.Load(0);
            Frame();
            // ToList makes the objects now and only once; a lazy query would make them when it is
            // looped over, after the frame. The names read Dice.Game.Value, so the two runs use
            // the dice differently before the wreck is loaded, and still must agree on the value
            // at the end.
            var things = Enumerable.Range(0, after).Select(_ => new SceneObject("thing" + Dice.Game.Value).Add<BoxCollider>()).ToList();
            Frame();
            foreach (var thing in things)
                thing.Object.Destroy();
            Frame();
            Frame();
            Engine.Scenes.Load("Wreck");
            for (var i = 0; i < 120; i++)
                Frame();
            var wreck = Engine.Scenes.FindObject("wreck")!.Transform;
            return (wreck.Position, wreck.Rotation, Dice.Game.Value);
        }
    }
}
