/*
 * Checks the calculations behind the signs for streaks, levels, detection and things out of sight;
 * they need no scene, and each row holds inputs and expected numbers.
 */
namespace Game.Tests;

public sealed class SignNumbersTests
{
    /// <summary>
    /// Both results are -1 where nothing is shown. The step stops at the last picture: with 5 of
    /// them the tenth kill stays at step 4.
    /// </summary>
    [Theory]
    [InlineData(0, 10, 0, 0)]       // the first kill
    [InlineData(1, 10, 1, 0)]
    [InlineData(2, 10, -1, -1)]     // the third and the fifth show nothing
    [InlineData(3, 10, 2, 0)]
    [InlineData(4, 10, -1, -1)]
    [InlineData(7, 10, 4, 1)]
    [InlineData(9, 10, 5, 3)]
    [InlineData(15, 10, 8, 6)]
    [InlineData(17, 10, 9, -1)]     // the eighteenth
    [InlineData(19, 10, 9, -1)]     // no further step than there are pictures
    [InlineData(9, 5, 4, 1)]
    [InlineData(9, 3, 2, 0)]
    public void Steps_of_a_streak(int before, int icons, int step, int track) =>
        Assert.Equal(new IngameUi.StreakStep(step, track), IngameUi.StreakStep.Of(before, icons));

    /// <summary>
    /// At 60 points a level, 118 points make one level with 58 left over, shown as 580 of 600.
    /// </summary>
    [Theory]
    [InlineData(60, 1, 0, 0)]
    [InlineData(118, 1, 580, 58 / 60f)]
    [InlineData(120, 2, 0, 0)]
    public void Points_make_levels(int points, int level, int shown, float fill) =>
        Assert.Equal(new IngameUi.LevelDisplay(level, shown, 600, fill), IngameUi.LevelDisplay.Of(points, 60));

    /// <summary>
    /// The rows fit x = 1 - 1/p and width = 2/p - 1, with p no smaller than 0.01.
    /// </summary>
    [Theory]
    [InlineData(0.005f, -99, 199)]
    [InlineData(0.5f, -1, 3)]
    [InlineData(1, 0, 1)]
    public void What_a_bot_has_noticed_fills_the_mark(float progress, float x, float width) =>
        Assert.Equal(new Rect(x, 0, width, 1), DetectionIndicator.PartShown(progress));

    /// <summary>
    /// The direction is stretched until it meets an edge: (3, -1) grows by 620 / 3, which puts y at
    /// -206.667.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 0, 340)]          // overhead
    [InlineData(0, 0, -1, 0, -340)]        // straight behind: turn round
    [InlineData(1, 0, 0, 620, 0)]
    [InlineData(-1, 0, 0, -620, 0)]
    [InlineData(1, 1, 0, 340, 340)]
    [InlineData(-0.2f, -1, 0, -68, -340)]
    [InlineData(3, -1, -5, 620, -206.667f)]
    public void Signs_for_what_is_not_seen_stand_on_the_edge(float x, float y, float z, float placeX, float placeY)
    {
        var (direction, isLeft) = EdgeArrow.Direction(new Vector3(x, y, z).Normalized(), Vector3.UnitZ, Vector3.UnitX, Vector3.UnitY);
        var place = EdgeArrow.Place(direction, isLeft, new Vector2(620, 340));
        Assert.Equal(placeX, place.X, 0.1f);
        Assert.Equal(placeY, place.Y, 0.1f);
    }
}
