/*
 * Runs small Lua classes on scene objects and checks what they leave behind. Scripts.Put returns
 * once the script's Awake has run, Play moves the game on in frames of a sixtieth of a second, and
 * results are read from the script's own table through Read or from the engine's globals. Errors
 * raised in Lua do not reach the test as exceptions; they land in the console and are picked up
 * through Errors.
 */
using MoonSharp.Interpreter;

namespace Game.Tests;

public sealed class ScriptedBehaviourTests : ScriptedGame
{
    /// <summary>
    /// Lua numbers come out as double, which is why expected values are written 5.0 and not 5. A
    /// field that was never set comes out as null.
    /// </summary>
    private static object? Read(ScriptedBehaviour script, string field) => script.GetSelf().Table.Get(field).ToObject();

    [Fact]
    public void A_script_lives_with_its_object()
    {
        // on_enable, start, late_update and onDisable are called just as Awake and Update are,
        // whatever their spelling. The notes go into one string, so the order of calls is compared
        // as a whole.
        var script = Scripts.Put("Diary", """
            function Diary:note(what) self.text = (self.text or "") .. what .. " " end
            function Diary:Awake() self:note("awake " .. self.sceneObject.name .. " " .. tostring(self.transform == self.script.transform)) end
            function Diary:on_enable() self:note("enabled") end
            function Diary:start() self:note("started") end
            function Diary:Update() self:note("frame") end
            function Diary:late_update() self:note("late") end
            function Diary:FixedUpdate() self:note("step") end
            function Diary:onDisable() self:note("disabled") end
            """);
        Play(1 / 60f);
        Play(1 / 60f);
        script.Object.SetActive(false);
        Play(1 / 60f);
        Assert.Equal("awake thing true enabled started step frame late step frame late disabled ", Read(script, "text"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Scripts_without_their_class_do_nothing_and_say_why()
    {
        var script = new SceneObject("thing").Add(new ScriptedBehaviour { source = new TextAsset("Empty", "x = 1"), behaviour = "Missing" });
        Play(0.1f);
        Assert.Contains(Errors, line => line.Contains("Unable to instantiate class 'Missing': ") && line.Contains("no such table exists"));
        // Play(0.1f) covers six frames, yet one message is expected: the failure is not reported
        // again in each frame.
        Assert.True(script.GetSelf().IsNil() && Errors.Count() == 1);
    }

    [Fact]
    public void A_script_whose_file_is_missing_leaves_its_object_alone()
    {
        var script = new SceneObject("thing").Add(new ScriptedBehaviour { behaviour = "Lost" });
        Play(0.1f);
        Assert.False(script.HasMethod("Update"));
        Assert.Contains("Unable to instantiate class 'Lost'", Assert.Single(Errors));
    }

    /// <summary>Each such frame would last a fifth of a second.</summary>
    [Fact]
    public void A_frame_that_never_ends_is_given_up_and_the_rest_of_the_script_goes_on()
    {
        // begun is raised before the endless loop, so it counts calls that were started, though
        // none of them finishes. steps must go on rising after Update has been given up.
        var script = Scripts.Put("Stuck", """
            function Stuck:Awake() self.begun, self.steps = 0, 0 end
            function Stuck:Update() self.begun = self.begun + 1 while true do end end
            function Stuck:FixedUpdate() self.steps = self.steps + 1 end
            """);
        for (var i = 0; i < 20; i++)
            Play(1 / 60f);
        // Twenty frames are played, but Update is started five times and then left alone.
        Assert.Equal(5.0, Read(script, "begun"));
        Assert.InRange((double)Read(script, "steps")!, 15, 25);
        Assert.Contains(Errors, line => line.Contains("is not called again"));
    }

    [Fact]
    public void Slow_moments_are_forgiven_however_many()
    {
        Interpreter.InstructionLimit = 10_000;
        // The loop is endless in frames 150, 300 and so on up to 1200, eight times in all. Five in
        // a row would end the calls to Update, but here 149 good calls lie between two bad ones.
        var script = Scripts.Put("Slow", "function Slow:Awake() self.begun = 0 end function Slow:Update() self.begun = self.begun + 1 while self.begun % 150 == 0 do end end");
        Play(20);
        Assert.Equal(1200.0, Read(script, "begun"));
    }

    [Fact]
    public void Monitors_tell_of_changes_only()
    {
        // AddValueMonitor takes the method that reads, the method that is told, and data that Tell
        // finds in CurrentEvent.listenerData. Read fails at 13 and Tell fails while fails is set,
        // so the test can break either side.
        var script = Scripts.Put("Watcher", """
            function Watcher:Awake() self.value, self.told, self.seen = 1, 0, "" self.script:AddValueMonitor("Read", "Tell", "note") end
            function Watcher:Read() if self.value == 13 then error("unlucky") end return self.value end
            function Watcher:Tell(value) if self.fails then error("not now") end self.told = self.told + 1 self.seen = CurrentEvent.listenerData .. value end
            """);
        var self = script.GetSelf().Table;
        Play(0.1f);
        Assert.Equal(0.0, Read(script, "told"));
        self["value"] = 2;
        Play(0.1f);
        // Told once although six frames went by, since the value did not change again after the
        // first telling.
        Assert.Equal((1.0, "note2"), (Read(script, "told"), Read(script, "seen")));
        self["value"] = 13;
        Play(0.1f);
        (self["value"], self["fails"]) = (3, true);
        Play(0.1f);
        Assert.Equal(1.0, Read(script, "told"));
        self["fails"] = false;
        Play(0.1f);
        // The value has been 3 since before the failing frames and is told only now, so a change
        // stays open until Tell has run through. Neither failure has ended the monitor.
        Assert.Equal((2.0, "note3"), (Read(script, "told"), Read(script, "seen")));
        self.Get("script").ToString();
        // The name of the reading method is enough to find the monitor.
        script.RemoveValueMonitor("Read");
        self["value"] = 4;
        Play(0.1f);
        Assert.Equal(2.0, Read(script, "told"));
    }

    [Fact]
    public void Coroutines_go_on_frame_by_frame_or_after_a_while()
    {
        // Each bare yield waits for the next frame, so the three steps are done within the first
        // few frames. The wait of one second is still running at 0.5 s and over by 1.5 s. The last
        // line fails after steps has become 100, so both can be checked.
        var script = Scripts.Put("Sleeper", """
            function Sleeper:Start() self.steps = 0 self.script:StartCoroutine("Sleep") end
            function Sleeper:Sleep()
                for i = 1, 3 do self.steps = self.steps + 1 coroutine.yield() end
                coroutine.yield(WaitForSeconds(1))
                self.steps = 100
                self.gone = nil + 1
            end
            """);
        Play(0.5f);
        Assert.Equal(3.0, Read(script, "steps"));
        Play(1);
        Assert.Equal(100.0, Read(script, "steps"));
        Assert.EndsWith(" (in coroutine)", Assert.Single(Errors));
        script.GetSelf().Table.Set("script", engine.CreateValue(script));
        // Function wraps the body in a function with variable arguments, so the dots stand for the
        // script passed here.
        Run("local script = ... script:StartCoroutine('Nowhere')", 1, engine.CreateValue(script));
        Run("local script = ... script:StartCoroutine(5)", 1, engine.CreateValue(script));
        Assert.Contains(Errors, line => line.Contains("no function named 'Nowhere'"));
        Assert.Contains(Errors, line => line.Contains("expected a function"));
    }

    [Fact]
    public void Listeners_hear_in_their_order_until_their_script_is_gone()
    {
        // heard is a global of both scripts, so loading the second must not clear it. Each script
        // adds the same method twice; "again" never turns up in the result, so the second call
        // changes nothing and the first data stays.
        const string listener = """
            heard = heard or ""
            function NAME:Awake() happening:AddListener(self, "OnIt", "NAME") happening:AddListener(self, "OnIt", "again") end
            function NAME:OnIt(what) heard = heard .. CurrentEvent.listenerData .. what .. " " if what == 2 then CurrentEvent.Consume() end end
            """;
        var happening = new ScriptEvent<int>();
        engine.Set("happening", happening);
        var first = Scripts.Put("First", listener.Replace("NAME", "First"));
        Scripts.Put("Second", listener.Replace("NAME", "Second"));
        happening.Invoke(1);
        Assert.False(happening.isConsumed);
        // First consumes the event at 2 and Second still hears it: consuming sets a mark and does
        // not stop the round.
        happening.Invoke(2);
        Assert.True(happening.isConsumed);
        first.Destroy();
        happening.Invoke(3);
        // The mark does not carry over; this round begins unconsumed.
        Assert.False(happening.isConsumed);
        Assert.Equal("First1 Second1 First2 Second2 Second3 ", engine.GetEnvironmentTable(null).Get("heard").String);

        Run("happening:AddListener({}, 'OnIt')");
        Run("happening:AddListener(5, 'OnIt')");
        var second = Scenes.Find<ScriptedBehaviour>()!;
        Run("happening:AddListener(..., 'Nothing')", 1, second.GetSelf());
        // Cuts each line down to its message, from behind the first "): " to the first " in ". The
        // three refusals are a table that belongs to no script, a number, and a method the class
        // lacks.
        Assert.Equal(["cannot find associated ScriptedBehaviour", "expected a table", "cannot find method 'Nothing'"], Errors.Select(line => line[(line.IndexOf("): ") + 3)..line.IndexOf(" in \"")]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_switched_off_or_destroyed_can_take_leave_of_an_event(bool isDestroyed)
    {
        var happening = new ScriptEvent<int>();
        engine.Set("happening", happening);
        // left is set after RemoveListener, so it would stay nil if that call failed. heard would
        // be set by the Invoke below if the listener were still there.
        var script = Scripts.Put("Ear", """
            function Ear:OnEnable() happening:AddListener(self, "Hear") end
            function Ear:OnDisable() happening:RemoveListener(self, "Hear") left = true end
            function Ear:Hear() heard = true end
            """);
        if (isDestroyed)
            script.Object.Destroy();
        else
            script.Object.SetActive(false);
        Play(0.1f);
        happening.Invoke(1);
        Assert.Equal((true, true), (engine.GetEnvironmentTable(null).Get("left").CastToBool(), engine.GetEnvironmentTable(null).Get("heard").IsNil()));
        Assert.Empty(Errors);
    }

    [Fact]
    public void Scripts_of_the_same_name_in_different_folders_are_all_read()
    {
        foreach (var name in (string[])["Pistol", "Rifle"])
        {
            // Both assets are called main and differ in their path. If the name alone told them
            // apart, the second would not be read and the class Rifle would be missing.
            var source = new TextAsset("main", $"behaviour('{name}') function {name}:Awake() self.ready = true end", $"/{name}/main.lua");
            Assert.Equal(true, Read(new SceneObject(name).Add(new ScriptedBehaviour { source = source, behaviour = name }), "ready"));
        }
    }

    [Fact]
    public void Scripts_find_objects_and_each_other()
    {
        Scripts.Put("Lamp", "function Lamp:Awake() self.light = 5 end", "lamp");
        // A failed assert ends the script before its return, so the result is not true and the
        // console's errors become the message. The position read from a transform is a copy:
        // place.x = 9 leaves the object at x = 1. LookAt(nil) keeps the direction, and a destroyed
        // object is no longer found even before the next frame.
        Assert.True(Run("""
            local lamp = SceneObject.Find("lamp")
            local Lamp = lamp:GetComponent(ScriptedBehaviour).self.script
            assert(lamp.transform.sceneObject == lamp and lamp.sceneObject == lamp)
            assert(lamp:GetComponent(Rigidbody or 5) == nil and #lamp:GetComponents(5) == 0)
            local made = SceneObject("box", {ScriptedBehaviour and Transform and nil})
            assert(made.name == "box" and SceneObject.Find("box") == SceneObject.Find("box"))
            assert(#SceneObject.FindObjectsOfType(SceneObject) == #SceneObject.FindObjectsOfType(Transform))
            made.transform:SetParent(lamp.transform)
            made.transform.position = Vector3(0, 1, 0)
            made.transform:Translate(1, 0, 0)
            made.transform:Rotate(0, 90, 0)
            assert(made.transform.parent == lamp.transform and lamp.transform:GetChild(0) == made.transform and made.transform.forward == Vector3.right)
            assert(made.transform.position == Vector3(1, 1, 0))
            local place = made.transform.position
            place.x = 9
            assert(made.transform.position.x == 1)
            made.transform:LookAt(nil)
            assert(made.transform.forward == Vector3.right)
            SceneObject.Destroy(made)
            assert(SceneObject.Find("box") == nil)
            assert(not pcall(SceneObject, "n", {5}) and not pcall(SceneObject.Destroy, 5))
            return true
            """).CastToBool(), string.Join("\n", Errors));
    }

    /// <summary>An author changes a file and goes on playing.</summary>
    [Fact]
    public void Changed_sources_count_at_once_and_objects_keep_what_they_have()
    {
        var folder = Directory.CreateTempSubdirectory("pack-").FullName;
        var file = Path.Combine(folder, "Counter.lua");
        try
        {
            File.WriteAllText(file, "behaviour('Counter') function Counter:Awake() self.count = 0 end function Counter:Update() self.count = self.count + 1 end");
            TolvanscriptManager.instance.OnStartTestSession(folder);
            var script = new SceneObject("thing").Add(new ScriptedBehaviour { source = new TextAsset("Counter", "", file) });
            Play(0.05f);
            Assert.Equal(3.0, Read(script, "count"));
            File.WriteAllText(file, "behaviour('Counter') function Counter:Update() self.count = self.count + 10 end");
            engine.ReloadScripts();
            Play(0.05f);
            // 3 + 3 frames x 10 = 33. The new text has no Awake; the count lives on in the
            // object's table while Update is replaced.
            Assert.Equal(33.0, Read(script, "count"));
            File.WriteAllText(file, "behaviour('Counter') function Counter:Update( end");
            engine.ReloadScripts();
            Play(0.05f);
            // 33 + 3 x 10 = 63: the last Update that compiled stays in force.
            Assert.Equal(63.0, Read(script, "count"));
            Assert.Contains("Counter:(1,", Assert.Single(Errors));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Whatever else the author starts the game with still follows.</summary>
    [Fact]
    public void A_broken_list_of_sources_costs_one_message()
    {
        var folder = Directory.CreateTempSubdirectory("mods-").FullName;
        try
        {
            File.WriteAllText(Path.Combine(folder, "reloadable.json"), "{ \"textAssets\": [ \"a.txt\", ");
            // Has to be set before the session starts, as the list is read during that call.
            ModManager.instance.modStagingPathOverride = folder;
            TolvanscriptManager.instance.OnStartTestSession("pack");
            Assert.Contains("reloadable.json", Assert.Single(Errors));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void What_one_script_does_to_a_place_that_it_is_told_the_next_one_does_not_read()
    {
        var happening = new ScriptEvent<Vector3>();
        engine.Set("happening", happening);
        const string lua = "function {0}:Awake() happening:AddListener(self, 'Hear') end function {0}:Hear(place) place.x = place.x + 1 self.heard = place.x end";
        var (first, second) = (Scripts.Put("First", lua.Replace("{0}", "First")), Scripts.Put("Second", lua.Replace("{0}", "Second")));
        // Each listener must get x = 1 and make it 2. If First's change reached Second, Second
        // would read 3.
        happening.Invoke(new Vector3(1, 0, 0));
        Assert.Equal((2.0, 2.0), (Read(first, "heard"), Read(second, "heard")));
    }
}
