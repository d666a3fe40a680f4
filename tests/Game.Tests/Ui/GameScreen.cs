/*
 * Plays the game inside a test by pushing input events and stepping the loop at 60 frames a
 * second. The constructor resets the statics before it builds the services, and the helpers then
 * act through the widgets' names or texts. Frames run after each input, so a check that follows
 * sees its outcome.
 */
namespace Game.Tests;

/// <summary>A fresh game without a window, and a player who clicks on what he reads.</summary>
public abstract class GameScreen
{
    protected GameScreen()
    {
        Statics.ResetAll();
        Content.AddGameFolders();
        Startup.MakeServices();
    }

    protected static void Open(string scene)
    {
        Scenes.Load(scene);
        Frames(3);
    }

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Loop.Frame(1 / 60.0);
    }

    protected static void Click(string nameOrText)
    {
        var widget = ScreenText.Find(nameOrText);
        Assert.True(widget, $"nothing is called \"{nameOrText}\" on\n{ScreenText.Print()}");
        Input.Push(InputEvent.Move(new(-100), Vector2.Zero));        // two calls are no double click
        Input.Push(InputEvent.Move(RectTransform.Of(widget!).WorldRect.Center, Vector2.Zero));
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        Frames(3);
    }

    /// <summary>
    /// The key is held for two frames before it is released, while the down and up of a click
    /// arrive together.
    /// </summary>
    protected static void Press(KeyCode key)
    {
        Input.Push(InputEvent.Down(key));
        Frames(2);
        Input.Push(InputEvent.Up(key));
        Frames(2);
    }

    protected static bool Shows(string nameOrText) => ScreenText.Find(nameOrText);
}
