/*
 * Pins down how a TimedAction reports its end: TrueDone follows the clock, while Done answers
 * false once more after the time is up. Each test starts a timer, advances the clock with Play and
 * asks it.
 */
namespace Game.Tests;

public sealed class TimedActionTests : FreshGame
{
    [Fact]
    public void Tells_its_end_one_query_late()
    {
        var timer = new TimedAction(0.1f);
        // A constructed timer that was never started counts as finished, with no late answer.
        Assert.True(timer.Done());
        // The second round shows that Start brings the late answer back.
        for (var round = 0; round < 2; round++)
        {
            timer.Start();
            Assert.False(timer.Done());
            Play(0.2f);
            Assert.True(timer.TrueDone());
            Assert.Equal([false, true, true], new[] { timer.Done(), timer.Done(), timer.Done() });
        }
    }

    [Fact]
    public void A_value_that_nobody_constructed_ends_late_too()
    {
        // A default value skips the constructor, so even its first query is answered late.
        TimedAction timer = default;
        Assert.Equal([false, true], new[] { timer.Done(), timer.Done() });
    }

    /// <summary>
    /// After 3 of 2 seconds the ratio stays at 1, but Remaining goes on to -1.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0.5)]
    [InlineData(2, 1)]
    [InlineData(3, 1)]
    public void Ratio_follows_the_clock(float seconds, float expected)
    {
        var timer = new TimedAction(2);
        timer.Start();
        Play(seconds);
        Assert.Equal(expected, timer.Ratio(), 0.02f);
        Assert.Equal(2 - seconds, timer.Remaining(), 0.02f);
        Assert.Equal(seconds, timer.Elapsed(), 0.02f);
    }

    [Fact]
    public void Only_real_time_goes_on_in_a_pause()
    {
        var (game, real) = (new TimedAction(1), new TimedAction(1, unscaledTime: true));
        game.Start();
        real.Start();
        Clock.Scale = 0;
        Play(2);
        Assert.False(game.TrueDone());
        Assert.True(real.TrueDone());
    }

    [Fact]
    public void Stopping_ends_at_once_and_a_copy_counts_on()
    {
        var timer = new TimedAction(5);
        timer.Start();
        // Assignment copies the struct, so Stop reaches only the original.
        var copy = timer;
        timer.Stop();
        Assert.True(timer.TrueDone() && timer.Done());
        Assert.False(copy.TrueDone());
    }
}
