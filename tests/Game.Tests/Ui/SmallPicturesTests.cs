/*
 * Checks three small helpers of the interface: ShowName, which shows the chosen soldier's name and
 * picture, MoveLeft1, which slides a picture in, and the minutes and seconds of LoadTime. The
 * first two are added to objects made in the login scene and watched over some frames; the last is
 * a plain function.
 */
namespace Game.Tests;

public sealed class SmallPicturesTests : GameScreen
{
    public SmallPicturesTests() => Open("GameLogin");

    [Theory]
    [InlineData(1, "en", "Marine Corps")]
    [InlineData(2, "en", "Storm Troops")]
    [InlineData(3, "cn", "特種部隊")]
    public void The_chosen_soldier_has_a_name_and_his_picture(int soldier, string language, string name)
    {
        var sign = Widgets.Add<Text>(Scenes.Find<Canvas>()!, "Name");
        var pictures = Enumerable.Range(1, 4).Select(i => new SceneObject($"Soldier {i}")).ToArray();
        sign.Object.Add(new ShowName { AI1 = pictures[0], AI2 = pictures[1], AI3 = pictures[2], AI4 = pictures[3] });
        // The choice and the language are set after ShowName was added, so it must read them when
        // the frames run.
        Preferences.Set("ChoseOne", soldier);
        GameManager.SetupLanguage(language);
        Frames(3);
        Assert.Equal(name, sign.Value);
        Assert.Equal([soldier == 1, soldier == 2, soldier == 3, false], pictures.Select(picture => picture.ActiveSelf));
    }

    [Fact]
    public void A_picture_slides_to_its_place_and_bobs_there_until_it_is_hidden()
    {
        var picture = Widgets.Add<Image>(Scenes.Find<Canvas>()!, "Weapon");
        var slide = picture.Object.Add<MoveLeft1>();
        slide.Show();
        Frames(6);
        // After 6 frames the picture still waits at its starting place. After 51 it has arrived at
        // 0 sideways and is bobbing, and hiding it takes both coordinates back to zero.
        Assert.Equal(slide.Left, picture.RectTransform.AnchoredPosition.X);
        Frames(45);
        Assert.Equal(0, picture.RectTransform.AnchoredPosition.X, 0.01f);
        Assert.True(picture.RectTransform.AnchoredPosition.Y > 1);
        picture.Object.SetActive(false);
        Frames(10);
        Assert.Equal(Vector2.Zero, picture.RectTransform.AnchoredPosition);
    }

    /// <summary>
    /// Whole hours are dropped, not turned into minutes: 3725 seconds are one hour and 125 seconds,
    /// which leaves 02:05.
    /// </summary>
    [Theory]
    [InlineData(59, "00:59")]
    [InlineData(3600, "00:00")]
    [InlineData(3725, "02:05")]
    public void A_clock_leaves_out_the_hours(int seconds, string text) => Assert.Equal(text, LoadTime.TimeToString(seconds));
}
