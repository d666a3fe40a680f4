/*
 * Fills a canvas with 2500 button images in a grid of 50 by 50, each with a text on it, and times
 * frames with Measure. Its nanoseconds are divided by 1e6 to give milliseconds.
 */
namespace Bench;

/// <summary>A screen with 5,000 visible widgets: at rest, and while one of them changes in each frame.</summary>
public sealed class ManyWidgets : Benchmark
{
    public override void Run()
    {
        Content.AddGameFolders();
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        var images = new Image[2500];
        for (var i = 0; i < images.Length; i++)
        {
            images[i] = Widgets.Add<Image>(canvas, "box");
            images[i].RectTransform.AnchoredPosition = new Vector2(i % 50 * 20 - 500, i / 50 * 10 - 250);
            images[i].Object.Add<Button>();
            Widgets.Add<Text>(images[i], "text").Value = "x";
        }
        Report("widgetsAtRest", Measure(100, _ => Loop.Frame(0.016)) / 1e6, "ms");
        // The red value differs from call to call, so each frame has a real change to handle.
        Report("widgetsOneChanging", Measure(100, i => { images[7].Color = new Color(i / 100f, 0, 0); Loop.Frame(0.016); }) / 1e6, "ms");
    }
}
