/*
 * Builds 2500 boxes with a text and a button each, and checks that a hundred frames without any
 * change allocate next to nothing.
 */
namespace Engine.Tests;

public class ManyWidgetsTests : Screen
{
    [Fact]
    public void Five_thousand_widgets_at_rest_make_no_garbage()
    {
        for (var row = 0; row < 50; row++)
            for (var column = 0; column < 50; column++)
            {
                var box = Box(Canvas, "box", column * 20, row * 10, 18, 9);
                Widgets.Add<Text>(box, "text").Value = "x";
                box.Object.Add<Button>();
            }
        // What the first frames allocate to set things up is not counted.
        for (var i = 0; i < 10; i++)
            Frame();
        Garbage.StaysWithin(1000, () =>
        {
            for (var i = 0; i < 100; i++)
                Frame();
        });
    }
}
