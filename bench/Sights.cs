/*
 * Plays a match for a minute, then draws one picture from the place of each living actor and
 * reports the middle and the high end of triangles, draw calls and time. Run moves a single camera
 * from actor to actor, Look adds one value to each of the three lists, and Tell sorts and reports
 * them. No frame is played between the pictures, so the battle stands still meanwhile.
 */
using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>What a good graphics card has to draw in a battle: a frame from the eyes of each of 200 soldiers, a minute after it began.</summary>
public sealed class Sights : Benchmark
{
    private readonly List<double> triangles = [], calls = [], times = [];

    public override void Run()
    {
        MatchFrames.Start("Sence_TPY", 200);
        for (var i = 0; i < 3600; i++)
            Loop.Frame(1 / 60.0);
        Quality.Level = 2;
        var eye = new SceneObject("eye").Add<Camera>();
        eye.CopyFrom(FpsActorController.instance!.fpCamera);
        eye.Enabled = false;
        // The second round clears what the first has gathered, so only its values are reported and
        // the first serves as warm-up.
        for (var round = 0; round < 2; round++)
        {
            triangles.Clear(); calls.Clear(); times.Clear();
            foreach (var actor in ActorManager.instance.actors)
                if (!actor.dead)
                {
                    eye.Transform.SetPlace(actor.Position() + Vector3.UnitY * 1.7f, Maths.Look(actor.controller.FacingDirection()));
                    Look(eye);
                }
        }
        Tell("triangles", triangles, "triangles");
        Tell("drawCalls", calls, "calls");
        Tell("picture", times, "ms");
        Window.Gl = null;
    }

    private void Look(Camera eye)
    {
        // The counters run on from picture to picture, so the share of this one is the difference.
        var (drawn, called, start) = (SilentCard.Triangles, Statistics.DrawCalls, Stopwatch.GetTimestamp());
        eye.Render();
        times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        triangles.Add(SilentCard.Triangles - drawn);
        calls.Add(Statistics.DrawCalls - called);
    }

    private static void Tell(string name, List<double> values, string unit)
    {
        // Sorts the list in place and needs at least one value. With 200 values it reports those
        // at index 100 and 190, so "Most" is the 95th percentile and not the maximum.
        values.Sort();
        Report(name, values[values.Count / 2], unit);
        Report(name + "Most", values[values.Count * 95 / 100], unit);
    }
}
