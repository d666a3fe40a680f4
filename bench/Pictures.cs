/*
 * Measures the processor time of drawing a full scene, with SilentCard in place of a graphics
 * card. Run sets up the window, calls Build and hooks into the loop: MoveBones turns the bones in
 * the animation stage, and two callbacks around the draw stage leave its duration in spent. Each
 * frame overwrites spent, so Run has to read it right after the frame. Build collects the bones
 * that MoveBones turns.
 */
using System.Diagnostics;

namespace Bench;

/// <summary>A frame with 200 running soldiers in sight, on a terrain with trees and a village: the time of our own code, and its draw calls.</summary>
public sealed class Pictures : Benchmark
{
    private const int soldiers = 200, houses = 300, trees = 4000;
    private static readonly string[] kinds = ["tree-oak", "tree-pine", "tree-birch", "bush-round", "rock-round"];
    private static readonly string[] buildings = ["house-cottage", "house-town", "house-hut", "house-warehouse", "tower", "wall-low", "fence", "crate", "sandbags", "tank", "jeep"];
    private readonly List<Transform> bones = [];
    private readonly Dice dice = new(7);
    private long start;
    private double spent;

    public override void Run()
    {
        Content.AddGameFolders();
        Window.Gl = SilentCard.Open();
        Window.Pretend(1920, 1080);
        Quality.Level = 2;
        Build();
        Loop.On(Stage.Animate, MoveBones);
        // The orders -100 and 100 put the two clocks around whatever draws in between. A drawing
        // step with an order outside of that range wouldn't be counted.
        Loop.On(Stage.Draw, () => start = Stopwatch.GetTimestamp(), -100);
        Loop.On(Stage.Draw, () => spent = Stopwatch.GetElapsedTime(start).TotalMilliseconds, 100);
        // Has room for more than the 600 entries, so that the list doesn't grow, and allocate,
        // while garbage is counted.
        var times = new List<double>(2000);
        // Frames that aren't counted, so that loading and first-time work stay out of the figures.
        for (var i = 0; i < 600; i++)
            Loop.Frame(1 / 60.0);
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 600; i++)
        {
            Loop.Frame(1 / 60.0);
            times.Add(spent);
        }
        // Until here garbage held the count at the start; now it holds the difference. It is taken
        // before the sorting and reporting, which may allocate too.
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        times.Sort();
        Report("pictureCpu", times[times.Count / 2], "ms");
        Report("drawCalls", Statistics.DrawCalls, "calls");
        Report("pictureGarbage", garbage / 600.0, "B");
        Window.Gl = null;
    }

    private void Build()
    {
        var data = new TerrainData(513) { Size = new Vector3(1000, 60, 1000) };
        // The dice are thrown while the sequence is gone through, not when it is written down. The
        // kinds take turns, which gives 800 trees of each.
        data.SetTrees([.. kinds.Select(kind => $"models/{kind}.glb")], Enumerable.Range(0, trees).Select(i =>
            new TerrainTree(i % kinds.Length, new Vector3(dice.Value, 0, dice.Value), 0, 1, 1, Color.White)));
        new SceneObject("ground").Add(new Terrain { Data = data }).Transform.Position = new Vector3(-500, 0, -500);
        new SceneObject("sun").Add(new Light { Type = LightType.Sun }).Transform.Angles = new Vector3(40, 30, 0);
        new SceneObject("sea").Add<WaterSurface>().Transform.Position = new Vector3(0, -5, 0);
        var eye = new SceneObject("camera").Add(new Camera { Far = 1500 });
        eye.Transform.Position = new Vector3(0, 6, -30);

        for (var i = 0; i < houses; i++)
        {
            var house = new SceneObject("house").Add(new ModelRenderer { Model = Content.Load<Model>($"models/{buildings[i % buildings.Length]}.glb") });
            house.Transform.Position = new Vector3(dice.Range(-200f, 200f), 0, dice.Range(0f, 400f));
        }
        for (var i = 0; i < soldiers; i++)
        {
            var model = Content.Load<Model>($"models/soldier-{(i % 2 == 0 ? "blue" : "red")}.glb")!;
            var soldier = new SceneObject("soldier");
            // Rows of 20, 2 m apart, with 6 m between rows. The division drops the remainder, so
            // soldier 45 stands in column 5 of row 2, at x = -10 and z = 12.
            soldier.Transform.Position = new Vector3((i % 20 - 10) * 2, 0, i / 20 * 6);
            var nodes = model.CreateObjects(soldier);
            // Dress goes 1, 1, 2, 2, 3, 3 and starts over, so a blue soldier and the red one after
            // him share a number.
            soldier.Add(new SkinnedRenderer { Model = model, Dress = 1 + i / 2 % 3 });
            // The model names its bones by their index among the nodes, and CreateObjects returns
            // the objects in that order.
            foreach (var bone in model.Bones)
                bones.Add(nodes[bone]!.Transform);
        }
    }

    /// <summary>Turns all bones, as an animator does: their places must be computed anew.</summary>
    private void MoveBones()
    {
        // The angle is tiny but changes with the time, so that the bones don't get the same
        // rotation in every frame.
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.01f * MathF.Sin(Clock.Time));
        foreach (var bone in bones)
            bone.LocalRotation = turn;
    }
}
