using System.Diagnostics;
using Game;

namespace Bench;

/// <summary>The map editor with the coast open: a frame with 500 things chosen, a click on a thing, and what an automatic save costs in its worst frame.</summary>
public sealed class EditorFrames : Benchmark
{
    private const int chosen = 500, frames = 600;

    public override void Run()
    {
        Content.AddGameFolders();
        Window.Gl = SilentCard.Open();
        Window.Pretend(1920, 1080);
        Startup.Launch("-editmap " + Content.Find("maps/coast.tvmp"));
        while (!MapEditor.IsAvailable() || Scenes.Find<SceneConstructor>() || Scenes.Loaded.Count > 1)
            Frame();
        var editor = MapEditor.instance;
        editor.autosaveInterval = 0;
        var things = editor.FindObjectsToSave<MapEditorObject>();
        editor.SetSelection(new([.. things.OrderBy(thing => thing.Transform.Position.LengthSquared()).Take(chosen).Select(thing => thing.GetSelectableObject())]));
        MeTools.instance.SwitchToTranslateTool();
        for (var i = 0; i < 300; i++)
            Frame();
        var times = Enumerable.Range(0, frames).Select(_ => Frame()).Order().ToArray();
        Report("editor", times[frames / 2], "ms");

        var camera = editor.GetCamera();
        Report("editorPick", Measure(2000, i => SelectableObject.RayCast(camera.ScreenToRay(new Vector2(i * 37 % 1920, i * 91 % 1080)))) / 1e6, "ms");

        editor.autosaveInterval = 0.001f;
        Frame();
        editor.autosaveInterval = 0;
        var saved = MapDescriptor.GetFilePathToSave(MapDescriptor.AUTOSAVE_PREFIX + 0);
        var during = new List<double>();
        while (!File.Exists(saved))
            during.Add(Frame());
        during.Sort();
        Report("editorAutosaveWorst", during[^1], "ms");
        Window.Gl = null;
    }

    private static double Frame()
    {
        var start = Stopwatch.GetTimestamp();
        Loop.Frame(1 / 60.0);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
