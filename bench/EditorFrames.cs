using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>The map editor with the coast open: a frame with 500 things chosen, a click on a thing, and what an automatic save costs in its worst frame.</summary>
public sealed class EditorFrames : Benchmark
{
    private const int chosen = 500, frames = 600, saves = 9, collecting = 50;

    public override void Run()
    {
        Content.AddGameFolders();
        Window.Gl = SilentCard.Open();
        Window.Pretend(1920, 1080);
        Startup.Launch("-editmap " + Content.Find("maps/coast.tvmp"));
        while (!MapEditor.IsAvailable() || Scenes.Find<SceneConstructor>() || Scenes.Loaded.Count > 1)
            Frame();
        var editor = MapEditor.instance;
        var things = editor.FindObjectsToSave<MapEditorObject>();
        editor.SetSelection(new([.. things.OrderBy(thing => thing.Transform.Position.LengthSquared()).Take(chosen).Select(thing => thing.GetSelectableObject())]));
        MeTools.instance.SwitchToTranslateTool();
        for (var i = 0; i < 300; i++)
            Frame();
        var times = Enumerable.Range(0, frames).Select(_ => Frame()).Order().ToArray();
        Report("editor", times[frames / 2], "ms");

        var camera = editor.GetCamera();
        Report("editorPick", Measure(2000, i => SelectableObject.RayCast(camera.ScreenToRay(new Vector2(i * 37 % 1920, i * 91 % 1080)))) / 1e6, "ms");

        // Other programs only ever add to a frame's time: of each frame the quickest of several saves counts.
        var timesOfSaves = Enumerable.Range(0, saves).Select(_ => FramesOfSaving(editor)).ToArray();
        Report("editorAutosaveWorst", Enumerable.Range(0, collecting).Max(frame => timesOfSaves.Min(save => save[frame])), "ms");
        Window.Gl = null;
    }

    /// <summary>Times of the frames in which a save collects the map. In later frames it does nothing that costs time.</summary>
    private static double[] FramesOfSaving(MapEditor editor)
    {
        var file = MapEditor.FindAutosaveFile();
        var before = File.GetLastWriteTimeUtc(file);
        editor.CountChange();
        editor.autosaveInterval = 0.001f;
        var times = Enumerable.Range(0, collecting).Select(_ => Frame()).ToArray();
        editor.autosaveInterval = 0;
        while (File.GetLastWriteTimeUtc(file) == before)
            Thread.Sleep(10);
        Frame();
        return times;
    }

    private static double Frame()
    {
        var start = Stopwatch.GetTimestamp();
        Loop.Frame(1 / 60.0);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
