/*
 * Checks what is laid over the game's screens: dialogs, short messages, notices, fades, the splash
 * curtain and hover colours. The tests start on the login screen, call the static entry points of
 * UIManager and EffectUi or set up a component by hand, run a number of frames and then look at
 * the texts and images. Time is counted in frames, 60 to the second, so the frame counts are
 * chosen to fall before, within or after an animation.
 */
namespace Game.Tests;

public class PanelTests : GameScreen
{
    private readonly List<string> answers = [];

    public PanelTests() => Open("GameLogin");

    [Fact]
    public void A_message_has_one_button_that_closes_it()
    {
        UIManager.ShowDialog("Saved");
        Frames(15);
        Assert.True(Shows("OK") && !Shows("Yes") && !Shows("No"));
        Click("OK");
        Frames(15);
        Assert.False(Shows("Saved"));
    }

    [Fact]
    public void A_question_asks_for_yes_or_no()
    {
        UIManager.ShowDialog("Leave?", () => answers.Add("yes"), () => answers.Add("no"));
        Frames(15);
        Assert.False(Shows("OK"));
        // The first answer does not shut the question at once: Yes can still be clicked and its
        // callback runs too. The test itself calls HideDialog before it expects the text to be
        // gone.
        Click("No");
        Click("Yes");
        UIManager.HideDialog();
        Frames(15);
        Assert.Equal(["no", "yes"], answers);
        Assert.False(Shows("Leave?"));
    }

    [Fact]
    public void Panels_hang_under_the_touch_controls_where_they_are_seen()
    {
        var touch = InputCancasRoot.ins!;
        // Both the flag and the visibility are set before the root is asked for; the panels then
        // hang under the touch controls' own transform.
        touch.isPlayedByTouch = true;
        touch.SetVisible(true);
        Assert.Same(touch.Transform, UIManager.GetUIRoot());
    }

    [Fact]
    public void A_newer_edition_is_told_of_for_as_long_as_the_services_say_so()
    {
        (RunForever.ins.VersionOut, RunForever.ins.TipWord) = (true, "Version 2 is out");
        Frames(2);
        Assert.True(Shows("Version 2 is out"));
        RunForever.ins.VersionOut = false;
        Frames(2);
        Assert.False(Shows("Version 2 is out"));
    }

    [Fact]
    public void A_short_message_rises_for_a_second_and_the_next_takes_its_place()
    {
        UIManager.ShowFlowText("One", false);
        // "One" has used 45 frames of its second when "Two" replaces it. Had the second message
        // taken over that time, it would be gone after 15 more frames, but it is still there after
        // 30.
        Frames(45);
        UIManager.ShowFlowTextWithColor("Two", Color.Black);
        Frames(30);
        var text = ScreenText.Find("Two")!.Get<Text>()!;
        // Half a second after it appeared the text has risen 20 units. The 35 frames that follow
        // bring it to 65, past its second, and it is gone.
        Assert.Equal((20, Color.Black), (MathF.Round(text.RectTransform.AnchoredPosition.Y), text.Color));
        Frames(35);
        Assert.False(Shows("Two"));
    }

    [Theory]
    // Seconds since a fade of one second began → is the whole picture covered, are the eyelids seen.
    [InlineData(EffectUi.FadeType.FullScreen, true, 0.5f, true, false)]
    [InlineData(EffectUi.FadeType.FullScreen, true, 3, true, false)]
    [InlineData(EffectUi.FadeType.FullScreen, false, 3, false, false)]
    [InlineData(EffectUi.FadeType.Eye, true, 3, false, true)]
    [InlineData(EffectUi.FadeType.Eye, false, 0.5f, false, true)]
    [InlineData(EffectUi.FadeType.EyeAndFullScreen, true, 0.5f, true, true)]
    public void Fades_cover_the_picture_until_they_are_opened(EffectUi.FadeType type, bool closes, float seconds, bool covered, bool lids)
    {
        if (closes)
            EffectUi.FadeOut(type, 1, Color.Black);
        else
            EffectUi.FadeIn(type, 1, Color.Black);
        // Half a second is 30 frames, in the middle of the fade, and 3 seconds are 180, long after
        // it. A closed picture stays covered then, while an opened one has its image switched off.
        Frames((int)(seconds * 60));
        // Covered means that the image is enabled, whatever its opacity, so a fade that is half
        // done counts as covered.
        Assert.Equal((covered, lids), (EffectUi.instance!.fadeImage!.Enabled, EffectUi.instance.eyeLidParent!.Object.IsActive));
        EffectUi.Clear();
        Frames(2);
        Assert.False(EffectUi.instance.fadeImage.Enabled || EffectUi.instance.eyeLidParent.Object.IsActive);
    }

    [Fact]
    public void A_closed_screen_takes_another_colour_which_the_next_fade_forgets()
    {
        var (fade, red) = (EffectUi.instance!.fadeImage!, new Color(1, 0, 0));
        // A length of 0 closes the screen at once, so the change to red starts from a full cover.
        // It takes 30 frames, and 35 are run.
        EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 0, Color.Black);
        EffectUi.ChangeFadeColor(red, 0.5f);
        Frames(35);
        Assert.Equal(red, fade.ShownColor);
        EffectUi.Clear();
        EffectUi.ChangeFadeColor(red, 0);
        // The red set after Clear must not carry over. No frame runs before the check, so the new
        // fade still stands at its beginning: its own white with no opacity.
        EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 1, Color.White);
        Assert.Equal(Color.White with { A = 0 }, fade.ShownColor);
    }

    /// <summary>
    /// Read as a course, the cases give a closed curtain at first, half open at 1.5 seconds, fully
    /// open at 5, half closed again at 8.5 and closed at 9.5.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 1)]
    [InlineData(1.5f, 0.5f)]
    [InlineData(5, 0)]
    [InlineData(8.5f, 0.5f)]
    [InlineData(9.5f, 1)]
    public void The_curtain_of_the_splash_opens_and_closes(float seconds, float opacity)
    {
        var splash = new SceneObject("Splash").Add<Splash>();
        splash.overlay = Widgets.Add<Image>(Scenes.Find<Canvas>()!, "Curtain");
        Frames((int)(seconds * 60) + 1);
        Assert.Equal(opacity, Math.Clamp(splash.overlay.Color.A, 0, 1), 0.05f);
    }

    [Fact]
    public void An_overridden_colour_ignores_the_pointer_until_it_is_released()
    {
        var box = Widgets.Add<Image>(UIManager.GetUIRoot()!, "Box");
        var hover = box.Object.Add<ButtonHoverTransition>();
        (hover.overlayGraphic, hover.normalColor, hover.hoverColor) = (box, Color.White, Color.Black);
        hover.OverrideColor(new Color(1, 0, 0));
        // The click leaves the pointer on the box. That is why the box turns to the hover colour,
        // not the normal one, once the override is released.
        Click("Box");
        Frames(10);
        Assert.Equal(new Color(1, 0, 0), box.ShownColor);
        hover.ReleaseOverride();
        Frames(10);
        Assert.Equal(Color.Black, box.ShownColor);
    }
}
