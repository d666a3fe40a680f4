/*
 * Opens a map in the editor and turns what an author does into input events, each followed by
 * frames in which the editor can act on them. The larger gestures are made of the small ones:
 * ClickAt points and then drags by nothing, and Drag is a press, a row of PointAt steps and a
 * release. Places on the land go through the current camera, so LookAt has to come before pointing
 * at them.
 */
namespace Game.Tests;

/// <summary>The small map, open in the editor, and an author who works with mouse and keys.</summary>
public abstract class EditorScreen : GameScreen
{
    protected readonly List<string> failures = [];

    /// <summary>
    /// Listens before a map is opened, so errors while loading are gathered too. They fail a test
    /// only where it checks that the list is empty.
    /// </summary>
    protected EditorScreen() => Log.Written += (level, text) =>
    {
        if (level == LogLevel.Error)
            failures.Add(text);
    };

    protected static MapEditor Editor => MapEditor.instance!;

    /// <summary>As from the command line, with the loading screen before it.</summary>
    protected static void OpenEditor(MapDescriptorDataV1 map, string name = "Small")
    {
        // The map goes through its file, so later changes to the object do not reach the editor.
        var file = MapDescriptor.GetFilePathToSave(name);
        MapDescriptor.Save(file, map);
        OpenEditor(file);
    }

    protected static void OpenEditor(string file, bool atNight = false)
    {
        SceneConstructor.GotoLoadingScreen(file, SceneConstructor.Mode.Edit, atNight);
        // WaitFor asks before it runs a frame, so without these two an editor that was already
        // open could pass for the new one.
        Frames(2);
        WaitFor(IsOpen);
        Frames(3);
    }

    protected static bool IsOpen() => MapEditor.IsAvailable() && !Scenes.Find<SceneConstructor>() && Scenes.Loaded.Count == 1;

    /// <summary>
    /// Runs up to 3000 frames, which is 50 seconds of game time, and fails after that. From frame
    /// 201 on it sleeps a millisecond each time, to give work on other threads a chance.
    /// </summary>
    protected static void WaitFor(Func<bool> condition, int frames = 3000)
    {
        for (var i = 0; !condition(); i++)
        {
            Assert.True(i < frames, "it does not happen");
            Loop.Frame(1 / 60.0);
            Thread.Sleep(i > 200 ? 1 : 0);
        }
    }

    /// <summary>Stands so far before a thing and looks at it.</summary>
    protected static void LookAt(Vector3 place, float distance = 30, float pitch = 30)
    {
        // At 30 m and a pitch of 30 degrees the camera stands 15 m above the place and about 26 m
        // back along z.
        var way = Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(pitch, 0, 0));
        ((FlyingCamera)Editor.flyingCamera!).LookFrom(place - way * distance, new(pitch, 0, 0));
        Frames(1);
    }

    protected static MapEditorObject Thing(string name) => Editor.FindObjectsToSave<MapEditorObject>().Single(thing => thing.Name == name);

    protected static void PointAt(Vector3 place)
    {
        var seen = Editor.GetCamera().WorldToScreen(place);
        PointAt(new Vector2(seen.X, seen.Y));
    }

    protected static void PointAt(Vector2 pixel)
    {
        Input.Push(InputEvent.Move(pixel, pixel - Input.MousePosition));
        Frames(1);
    }

    protected static void Drag(Vector2 way)
    {
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Frames(2);
        // Ten steps of one frame each: a way of 100 pixels goes by tens. A way of zero makes a
        // click with the button held for twelve frames.
        for (var i = 0; i < 10; i++)
            PointAt(Input.MousePosition + way / 10);
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        Frames(3);
    }

    protected static void ClickAt(Vector3 place)
    {
        PointAt(place);
        Drag(Vector2.Zero);
    }

    protected static void Command(KeyCode key)
    {
        Input.Push(InputEvent.Down(KeyCode.LeftControl));
        Press(key);
        Input.Push(InputEvent.Up(KeyCode.LeftControl));
        Frames(1);
    }
}
