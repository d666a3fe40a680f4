/*
 * Gives tests a running game in a pretended window and lets them act as its player. The helpers
 * for pointer and keys queue input events and then run a frame that works them off, so a test can
 * look at the outcome as soon as they return. Widgets hang below the one canvas made in the
 * constructor.
 */
namespace Engine.Tests;

/// <summary>A fresh game with one canvas of 1000 x 500 and hands to use it.</summary>
public abstract class Screen
{
    protected Screen()
    {
        // Comes first, because what statics hold outlives a test and would reach the next one.
        Statics.ResetAll();
        Content.AddGameFolders();
        Window.Pretend(1000, 500);
        Canvas = new SceneObject("Canvas").Add<Canvas>();
    }

    protected Canvas Canvas { get; }

    protected static void Frame(double seconds = 0.02) => Loop.Frame(seconds);

    /// <summary>A coloured widget counted from the lower left corner of its parent.</summary>
    protected static Image Box(Component parent, string name, float x, float y, float width, float height)
    {
        var image = Widgets.Add<Image>(parent, name);
        // With anchors and pivot all in the corner, SizeDelta is the plain size: 0, 100, 400, 40
        // covers y from 100 to 140.
        var rect = image.RectTransform;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(width, height), new Vector2(x, y));
        return image;
    }

    protected static void Point(float x, float y)
    {
        Input.Push(InputEvent.Move(new Vector2(x, y), Vector2.Zero));
        Frame();
    }

    protected static void Press(KeyCode key = KeyCode.Mouse0)
    {
        Input.Push(InputEvent.Down(key));
        Frame();
    }

    protected static void Release(KeyCode key = KeyCode.Mouse0)
    {
        Input.Push(InputEvent.Up(key));
        Frame();
    }

    protected static void Click(float x, float y)
    {
        Input.Push(InputEvent.Move(new Vector2(x, y), Vector2.Zero));
        Input.Push(InputEvent.Down(KeyCode.Mouse0));
        Input.Push(InputEvent.Up(KeyCode.Mouse0));
        Frame();
    }
}
