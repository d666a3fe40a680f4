/*
 * Draws three rows of text over the game. Creation builds each row as a black label with a second
 * label over it, and each frame then rewrites the text of both from the figures that GameManager
 * and ActorManager hold.
 */
namespace Game;

/// <summary>Shows the frame rate in the corner of the screen and, below it, how often bots make decisions.</summary>
public sealed class FramerateOverlay : Component
{
    private static readonly Color alarm = new(1, 0, 0);
    private readonly List<(Text Shadow, Text Figure)> lines = [];

    protected override void OnCreated()
    {
        var canvas = Object.Add<Canvas>();
        canvas.SortingOrder = 1000;
        canvas.CatchesPointer = false;
        // Distances down from the top edge. The row at 18 gives a shadow at (4, -19) and a figure
        // at (3, -18), so the shadow shows one unit right and below.
        foreach (var y in new[] { 0, 18, 40 })
            lines.Add((Label(canvas, new Vector2(4, -y - 1)), Label(canvas, new Vector2(3, -y))));
    }

    protected override void OnFrame()
    {
        var game = GameManager.instance;
        Show(0, game.framerate.ToString("0.0"), Color.White);
        Show(1, game.minFramerate.ToString("0.0"), alarm);
        var isBattle = GameManager.IsIngame() && ActorManager.instance;
        // Outside a battle the row is blank, and the short circuit keeps both ActorManager calls
        // from running without an instance.
        Show(2, isBattle ? ActorManager.GetAITickStatusString() : "", isBattle && ActorManager.AITickIsThrottled() ? alarm : Color.White);
    }

    private void Show(int line, string text, Color color)
    {
        var (shadow, figure) = lines[line];
        (shadow.Value, figure.Value, figure.Color) = (text, text, color);
    }

    private static Text Label(Canvas canvas, Vector2 place)
    {
        var text = Widgets.Add<Text>(canvas, "figure");
        (text.Size, text.Color, text.Wraps, text.RaycastTarget) = (15, Color.Black, false, false);
        var rect = text.RectTransform;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.UnitY;
        (rect.SizeDelta, rect.AnchoredPosition) = (new Vector2(400, 20), place);
        return text;
    }
}
