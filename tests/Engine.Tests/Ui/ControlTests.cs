/*
 * Checks the controls in two ways: by setting their values from code, and by clicking and dragging
 * on the canvas that Screen provides. Change events are gathered in heard, in the order in which
 * they come. Where a control fades, opens a list or loses its place, the test lets a frame pass
 * before it looks at the result.
 */
namespace Engine.Tests;

public class ControlTests : Screen
{
    private readonly List<string> heard = [];

    [Theory]
    // What code does to a control → which change events come, at once.
    [InlineData("toggle", "on", "on")]
    [InlineData("toggle", "on on off", "on off")]
    [InlineData("toggle", "off", "")]
    [InlineData("toggle", "quiet on", "")]
    [InlineData("slider", "5 5 7", "5 7")]
    [InlineData("slider", "99", "10")]
    [InlineData("slider", "99 12", "10")]
    [InlineData("slider", "2.5 3.5", "2 4")]
    [InlineData("slider", "quiet 5", "")]
    [InlineData("dropdown", "0 2", "2")]
    [InlineData("dropdown", "7", "2")]
    [InlineData("dropdown", "2 -1", "2 -1")]
    [InlineData("dropdown", "2 clear", "2")]
    [InlineData("dropdown", "2 add 3", "2 3")]
    [InlineData("field", "x x y", "x y")]
    [InlineData("field", "quiet x", "")]
    public void Values_set_by_code_tell_their_changes(string kind, string steps, string expected)
    {
        var box = Box(Canvas, kind, 0, 0, 100, 40).Object;
        // Each kind of control gets its own way to carry out a step, so that the loop below serves
        // them all. The second argument tells whether the change may raise its event.
        Action<string, bool> set;
        switch (kind)
        {
            case "toggle":
                var toggle = box.Add<Toggle>();
                toggle.Changed += on => heard.Add(on ? "on" : "off");
                set = (step, tell) => { if (tell) toggle.IsOn = step == "on"; else toggle.SetWithoutEvent(step == "on"); };
                break;
            case "slider":
                // With whole numbers up to 10, 99 becomes 10, and a 12 after it becomes 10 again
                // and is no change. Halves go to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
                var slider = box.Add<Slider>();
                (slider.MaxValue, slider.WholeNumbers) = (10, true);
                slider.Changed += value => heard.Add($"{value}");
                set = (step, tell) => { if (tell) slider.Value = float.Parse(step); else slider.SetWithoutEvent(float.Parse(step)); };
                break;
            case "dropdown":
                // Three options give the indices 0 to 2, so 7 ends at 2, while -1 is kept as it
                // is. Index 3 can be reached only after "add".
                var dropdown = box.Add<Dropdown>();
                dropdown.AddOptions(["a", "b", "c"]);
                dropdown.Changed += value => heard.Add($"{value}");
                // The second argument is ignored, as no dropdown case uses "quiet".
                set = (step, _) =>
                {
                    if (step == "clear") dropdown.ClearOptions();
                    else if (step == "add") dropdown.AddOptions(["d"]);
                    else dropdown.Value = int.Parse(step);
                };
                break;
            default:
                var field = box.Add<TextField>();
                field.Changed += heard.Add;
                set = (step, tell) => { if (tell) field.Value = step; else field.SetWithoutEvent(step); };
                break;
        }
        // "quiet" is no step itself; it makes the steps after it go through SetWithoutEvent.
        var tells = true;
        foreach (var step in steps.Split(' '))
            if (step == "quiet")
                tells = false;
            else
                set(step, tells);
        Assert.Equal(expected, string.Join(' ', heard));
    }

    [Fact]
    public void A_slider_follows_the_mouse_and_moves_its_parts()
    {
        var slider = Box(Canvas, "slider", 100, 0, 200, 20).Object.Add<Slider>();
        slider.FillRect = Widgets.Add<Image>(slider, "fill").RectTransform;
        slider.FillRect.Fill();
        Click(150, 10);
        // The slider begins at 100 and is 200 wide, so a click at 150 gives 50 / 200 = 0.25, and
        // the fill is 50 wide.
        Assert.Equal((0.25f, 50f), (slider.Value, slider.FillRect.Size.X));
        Press();
        // This point lies far outside the slider. The press still belongs to it, and the value
        // stops at its maximum.
        Point(900, 300);
        Release();
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void Toggles_of_a_group_switch_each_other_off()
    {
        var group = Canvas.Object.Add<ToggleGroup>();
        var toggles = Enumerable.Range(0, 3).Select(i =>
        {
            var box = Box(Canvas, $"{i}", i * 50, 0, 40, 40);
            // The toggle gets its group while its object is inactive, so the group is already set
            // when the toggle is enabled.
            box.Object.SetActive(false);
            var toggle = box.Object.Add<Toggle>();
            toggle.Group = group;
            box.Object.SetActive(true);
            return toggle;
        }).ToArray();
        toggles[0].IsOn = true;
        // Both clicks meet the second toggle, which covers 50 to 90. The first switches it on and
        // the toggle before it off; the second must not switch it off again.
        Click(60, 10);
        Click(60, 10);
        Assert.Equal([false, true, false], toggles.Select(toggle => toggle.IsOn));
    }

    [Fact]
    public void A_dropdown_opens_over_everything_and_a_click_beside_it_closes_it()
    {
        var dropdown = Box(Canvas, "dropdown", 100, 400, 200, 40).Object.Add<Dropdown>();
        dropdown.AddOptions(Enumerable.Range(0, 30).Select(i => $"Option {i}"));
        dropdown.Changed += value => heard.Add($"{value}");
        Click(150, 420);
        Assert.True(dropdown.IsOpen);
        Frame();
        var third = ScreenText.Find("Option 3")!.Get<RectTransform>()!.WorldRect.Center;
        Click(third.X, third.Y);
        // The choice has closed the list, so this click opens it anew, and the next one falls
        // beside it. Only the choice of option 3 may be heard.
        Click(150, 420);
        Click(900, 100);
        Assert.False(dropdown.IsOpen);
        Assert.Equal(["3"], heard);
        Click(150, 420);
        Window.Pretend(1200, 600);
        Frame();
        Assert.False(dropdown.IsOpen, "the list has lost its control");
    }

    [Theory]
    [InlineData("YOU DIED")]
    [InlineData("<color=#ff0000>YOU</color> <b>DIED</b>")]
    [InlineData("YOU DIED <sprite index=2>", " <sprite index=2>")]
    public void A_widget_is_found_by_what_a_player_reads_on_it(string wanted, string icon = "")
    {
        // The search matches the text with its tags or without the colour and bold ones. What
        // comes back is the object, so its name is compared.
        Widgets.Add<Text>(Canvas, "title").Value = "<color=#ff0000>YOU</color> <b>DIED</b>" + icon;
        Assert.Equal("title", ScreenText.Find(wanted)?.Name);
    }

    [Fact]
    public void A_disabled_control_is_not_clicked_and_pales()
    {
        var button = Box(Canvas, "button", 0, 0, 100, 100).Object.Add<Button>();
        var text = Widgets.Add<Text>(button, "text");
        // Keeps the text from catching the clicks that are meant for the button.
        text.RaycastTarget = false;
        button.Clicked += () => heard.Add("click");
        var group = Canvas.Object.Add<CanvasGroup>();
        group.Interactable = false;
        Click(50, 50);
        // The colour fades over time, so it is read only after 0.2 seconds have passed.
        Frame(0.2);
        Assert.True(text.ShownColor.A < 0.5f);
        group.Interactable = true;
        Frame(0.2);
        Assert.Equal(1, text.ShownColor.A);
        // The same is tried with the button's own switch instead of the group's. The empty list
        // below covers both clicks.
        button.Interactable = false;
        Click(50, 50);
        Frame(0.2);
        Assert.Empty(heard);
        Assert.True(text.ShownColor.A < 0.5f);
    }

    [Fact]
    public void A_fade_moves_the_tint_from_where_it_stands_and_leaves_the_colour()
    {
        var box = Box(Canvas, "box", 0, 0, 10, 10);
        box.Color = new Color(1, 0.5f, 0.5f);
        // Game time stands still from here on, so only a fade that ignores the time scale moves:
        // five frames of 0.1 out of one second bring the tint from 1 to 0.5.
        Clock.Scale = 0;
        box.CrossFadeAlpha(0, 1, ignoreTimeScale: true);
        for (var i = 0; i < 5; i++)
            Frame(0.1);
        Assert.Equal(0.5f, box.ShownColor.A, 0.001f);
        box.Color = Color.White;
        // This fade follows game time and so makes no progress. The tint stays at 0.5, which shows
        // that a new fade does not jump to either end first.
        box.CrossFadeAlpha(1, 1, ignoreTimeScale: false);
        Frame(0.1);
        Assert.Equal(0.5f, box.ShownColor.A, 0.001f);
        // A fade of no length is done at once, without a frame.
        box.CrossFadeAlpha(1, 0, ignoreTimeScale: false);
        Assert.Equal(Color.White, box.ShownColor);
    }
}
