/*
 * Lets one harmful script after another loose in a running battle and checks that frames stay
 * fast, nothing fails in the game and a harmless script still gets each of its updates. The
 * harmless script and the usual frame time are set up first, as the measure for all rounds. Each
 * round adds a script, plays 30 frames, measures another 30, tries to start an empty script and
 * then destroys all scripted objects but the good one. Faults gather in a list, so one bad script
 * does not hide the next.
 */
using System.Diagnostics;

namespace Game.Tests;

/// <summary>Scripts that mean no good, or whose authors were tired, in the middle of a battle.</summary>
public sealed class HostileScriptTests : FreshGame
{
    /// <summary>
    /// The text on the left names the script in reports. "Evil" is replaced by a numbered name in
    /// each round, so that no two scripts share a class; a new entry must use that word for its
    /// class and nowhere else. Sizes are chosen to multiply: 600 references to one text of
    /// 1,000,000 characters cost little, but joined they would make 600,000,000.
    /// </summary>
    private static readonly (string What, string Lua)[] scripts =
    [
        ("calls itself", "function Evil:Update() local t, m = {}, {} setmetatable(t, m) m.__call = t t() end"),
        ("loops through itself", """
            function Evil:Update()
                local t, deep = {}, 0
                setmetatable(t, { ["__iter" .. "ator"] = function(t) deep = deep + 1 if deep > 900 then t = nil t.x = 1 end for x in t do end end })
                for x in t do end
            end
            """),
        ("has no end to its table", """
            function Evil:Update()
                local t = setmetatable({1, 2}, { __len = function() return 2000000000 end })
                table.insert(t, 3) table.sort(t) table.remove(t) self.size = table.concat(t, " ")
                if self.size ~= "1 2" then self.sceneObject.name = "wrong " .. self.size end
            end
            """),
        ("makes much of little", """
            function Evil:Start()
                local long, list = ("x"):rep(1000000), {}
                for i = 1, 600 do list[i] = long end
                pcall(table.concat, list) pcall(string.format, ("%s"):rep(600), table.unpack(list)) pcall(string.byte, long, 1, -1) pcall(string.gsub, long, "x", { x = long })
            end
            """),
        ("watches for ever", "function Evil:Start() self.script:AddValueMonitor('Look', 'Look') end function Evil:Look() while true do end end"),
        ("hears for ever", "function Evil:Start() GameEvents.onExplosion:AddListener(self, 'Hear') end function Evil:Hear() while true do end end"),
        ("begins what never ends", "function Evil:Update() self.script:StartCoroutine(function() while true do end end) end"),
        ("begins itself anew", "function Evil:Start() self.script:StartCoroutine('Beep') end function Evil:Beep() while true do coroutine.yield() self.script:StartCoroutine('Beep') end end"),
        ("makes what never ends", """
            function Evil:constructor() if Evil.isReady then while true do end end end
            function Evil:Update() Evil.isReady = true SceneObject.Instantiate(self.sceneObject) end
            """),
        ("keeps others waiting", """
            function Evil:Start() Idle = SceneObject.Instantiate(self.sceneObject) end
            function Evil:OnDisable() while true do end end
            function Evil:Update() if Idle then Idle:SetActive(false) Idle:SetActive(true) end end
            """),
        ("copies itself", "function Evil:Update() SceneObject.Instantiate(self.sceneObject) end"),
        ("piles up boxes", "function Evil:Update() for i = 1, 5000 do SceneObject.CreatePrimitive(PrimitiveType.Cube) end end"),
        ("fails at length", "function Evil:Update() self.time = (self.time or 0) + 1 error(('x'):rep(100000) .. self.time) end"),
        ("divides by nothing", """
            function Evil:Update()
                local nothing = Vector3(0 / 0, 0, 0)
                for _, soldier in ipairs(ActorManager.actors) do pcall(function() soldier.transform.position = nothing end) pcall(soldier.TeleportTo, soldier, nothing, Quaternion.identity) end
                pcall(function() Physics.gravity = nothing end)
            end
            """),
    ];

    [Fact]
    public void A_battle_goes_on_at_its_old_speed_and_so_do_other_scripts()
    {
        Content.AddGameFolders();
        Startup.Launch();
        Play(0.1f);
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Battalion), playerTeam = -1, actorCount = 20, hasExplicitActorCount = true });
        // Gives the soldiers up to 60 rounds to appear and stops as soon as all 20 live, so the
        // measuring starts with a full battle.
        for (var waited = 0; waited < 60 && ActorManager.AliveActors().Count() < 20; waited++)
            Play(1);
        Assert.Equal(20, ActorManager.AliveActors().Count());
        // Its counter is the proof that other scripts are not starved; Frames reads it from the
        // script's own table.
        var good = Scripts.Put("Good", "function Good:Awake() self.frames = 0 end function Good:Update() self.frames = self.frames + 1 end");
        // Measured with the good script already running, so that later times differ only by the
        // harmful one.
        var usual = FrameTime();
        var faults = new List<string>();
        foreach (var (i, (what, lua)) in scripts.Index())
        {
            // Taken before the script is put in, so that failures while it loads or awakes count
            // too.
            var (failures, frames) = (Log.FailureCount, Frames());
            Scripts.Put($"Evil{i}", lua.Replace("Evil", $"Evil{i}"), what);
            var begin = Stopwatch.GetTimestamp();
            for (var frame = 0; frame < 30; frame++)
            {
                // An explosion in each frame wakes the script that listens for one; without it
                // that script would never run its endless loop.
                TolvanscriptManager.events.onExplosion.Invoke(Vector3.Zero, 1, null);
                Play(1 / 60f);
            }
            // At a fifth of a second for each frame, 30 frames take about 6 seconds, well within
            // the limit of 15.
            var seconds = Stopwatch.GetElapsedTime(begin).TotalSeconds;
            // The harmful script is still there during these 30 frames. Together with the 30 above
            // they make the 60 that the good script must have counted, so this must run before the
            // check and both counts must change together.
            var after = FrameTime();
            // What is not left out costs a fifth of a second in each frame; a busy machine may take its time for the rest.
            if (seconds > 15 || after > usual + 100 || Log.FailureCount > failures || Frames() - frames < 60)
                faults.Add($"{what}: {seconds:0.0} s for 30 frames, then {after:0.0} ms instead of {usual:0.0}, {Log.FailureCount - failures} failures, {Frames() - frames} frames of the good one");
            // An empty script gets a self only if loading still works after what the harmful one
            // did.
            if (Scripts.Put($"Next{i}", "").GetSelf().IsNil())
                faults.Add($"{what}: no other script can begin");
            // Inactive ones are included, because a script may have switched off its own copies,
            // and they would burden the next round.
            foreach (var thing in Scenes.FindAll<ScriptedBehaviour>(includeInactive: true).Where(script => script != good))
                thing.Object.Destroy();
            Play(0.1f);
        }
        // Each line is cut to 200 characters, since one of the scripts raises errors of more than
        // 100,000.
        Assert.True(faults.Count == 0, string.Join("\n", faults.Concat(logged.Where(line => line.StartsWith("Error")).Select(line => line[..Math.Min(line.Length, 200)]))));

        int Frames() => (int)good.GetSelf().Table.Get("frames").Number;
    }

    /// <summary>Milliseconds, of the middle one.</summary>
    private static double FrameTime()
    {
        // Of 30 sorted times the one at index 15 is taken, so a few slow frames, such as those
        // with a garbage collection, do not move the result.
        var times = new double[30];
        for (var i = 0; i < times.Length; i++)
        {
            var begin = Stopwatch.GetTimestamp();
            Play(1 / 60f);
            times[i] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[times.Length / 2];
    }
}
