/*
 * Checks that Misfits reports a text that reaches over the edge of the screen, also from a canvas
 * within the canvas, and keeps quiet about a canvas that follows the world.
 */
namespace Engine.Tests;

public class MisfitsTests : Screen
{
    [Theory]
    // Where a text of some 40 pixels stands on a screen of 1000 × 500, and whether some of it is lost.
    [InlineData(480, 0, false, false)]
    [InlineData(990, 0, false, true)]
    [InlineData(480, -20, false, true)]
    [InlineData(480, -20, true, true)]
    public void What_lies_beyond_the_edge_is_found(float x, float y, bool isNested, bool isBeyond)
    {
        var ground = Box(Canvas, "Ground", x, y, 100, 20);
        if (isNested)
            ground.Object.Add<Canvas>();
        // The text fills its ground: at x = 990 some 40 pixels of words pass the edge at 1000, at
        // y = -20 they lie wholly below the screen.
        var text = Widgets.Add<Text>(ground, "Text");
        text.RectTransform.Fill();
        text.Value = "Words";
        Frame();
        Assert.Equal(isBeyond, Misfits.Find().Any(misfit => misfit.Contains("outside the screen")));
        var free = Widgets.Add<Text>(RectTransform.Of(Canvas.Object), "Free");
        free.RectTransform.AnchoredPosition = new Vector2(2000, 0);
        free.Value = "Name";
        // The new text stands far outside, yet nothing is reported once the canvas follows the
        // world.
        Canvas.FollowsWorld = true;
        Assert.Empty(Misfits.Find());
    }
}
