/*
 * Checks that a fitted box takes the size of its contents plus margins, whatever the scale of the
 * canvas.
 */
namespace Game.Tests;

public sealed class ContentSizeTests : GameScreen
{
    [Theory]
    [InlineData(0.75f)]
    [InlineData(2)]
    public void A_widget_fits_its_contents_on_screens_of_every_size(float scale)
    {
        var canvas = new SceneObject("Canvas").Add<Canvas>();
        canvas.ScaleFactor = scale;
        var box = new SceneObject("Box", canvas.Object);
        box.Add<RectTransform>();
        box.Add(new ContentSizeProvider { margin = new(5, 0, 5, 0) });
        box.Add(new ContentFitter { Horizontal = Fit.Preferred, Vertical = Fit.Preferred });
        new SceneObject("Contents", box).Add<RectTransform>().SizeDelta = new(100, 50);
        Frames(2);
        // 100 wide plus 5 on either side; the size is in units of the canvas, so the scale must
        // not show in it.
        Assert.Equal(110, RectTransform.Of(box).Size.X, 0.01f);
        Assert.Equal(50, RectTransform.Of(box).Size.Y, 0.01f);
    }
}
