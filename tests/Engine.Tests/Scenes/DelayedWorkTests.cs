/*
 * Compares two ways to do something later on a component: calls scheduled by name, and routines
 * written as iterators. The constructor gives a fresh worker one of each, both due every 0.1
 * seconds and each with its own counter. What_ends_what makes one change to the worker and sees
 * which counter still rises. The other tests cover work that changes itself: a call that
 * reschedules itself, a routine that waits for a failing one, and one that starts another as it
 * ends.
 */
namespace Engine.Tests;

/// <summary>Delayed calls and routines look alike and end differently; the game relies on both.</summary>
public sealed class DelayedWorkTests
{
    private int calls, turns;
    private readonly Witness worker;

    public DelayedWorkTests()
    {
        Statics.ResetAll();
        worker = new SceneObject("worker").Add(new Witness());
        // The first number is the delay before the first call, the second the time between
        // repeats; without the second, the call comes once.
        worker.Schedule("call", () => calls++, 0.1f, 0.1f);
        worker.Run(Turn());
    }

    private IEnumerator<Wait> Turn()
    {
        while (true)
        {
            yield return Wait.Seconds(0.1f);
            turns++;
        }
    }

    private static void Play(int frames = 60)
    {
        for (var i = 0; i < frames; i++)
            Loop.Frame(1 / 60.0);
    }

    [Theory]
    [InlineData("nothing", true, true)]
    [InlineData("disabled", true, true)]
    [InlineData("inactive", true, false)]
    [InlineData("inactive for a moment", true, false)]
    [InlineData("destroyed", false, false)]
    [InlineData("component destroyed", false, false)]
    [InlineData("routines stopped", true, false)]
    [InlineData("cancelled", false, true)]
    [InlineData("all cancelled", false, true)]
    [InlineData("other cancelled", true, true)]
    public void What_ends_what(string change, bool callsGoOn, bool routineGoesOn)
    {
        // Both are well under way before the change, and the counters start again from zero so
        // that only what happens afterwards is counted.
        Play(30);
        (calls, turns) = (0, 0);
        switch (change)
        {
            case "disabled": worker.Enabled = false; break;
            case "inactive": worker.Object.SetActive(false); break;
            // No frame runs in between, so it is the switching off itself that ends the routine,
            // and switching on does not bring it back.
            case "inactive for a moment": worker.Object.SetActive(false); worker.Object.SetActive(true); break;
            case "destroyed": worker.Object.Destroy(); break;
            case "component destroyed": worker.Destroy(); break;
            case "routines stopped": worker.StopRoutines(); break;
            case "cancelled": worker.Cancel("call"); break;
            case "all cancelled": worker.CancelAll(); break;
            case "other cancelled": worker.Cancel("other"); break;
        }
        Play();
        Assert.Equal((callsGoOn, routineGoesOn), (calls > 0, turns > 0));
        // A second holds ten calls 0.1 apart; rounding may push the last one past the end. More
        // would mean that the change had doubled the call.
        if (callsGoOn)
            Assert.InRange(calls, 9, 10);
    }

    [Fact]
    public void A_call_may_cancel_and_schedule_itself_anew()
    {
        var heard = new List<float>();
        void Call()
        {
            heard.Add(MathF.Round(Clock.Time, 2));
            // Cancels the repeating call from within itself. If the repeat lived on beside the new
            // single calls, more than three would be heard in the three seconds played.
            worker.Cancel("again");
            if (heard.Count < 3)
                worker.Schedule("again", Call, 0.5f);
        }
        worker.Schedule("again", Call, 0.5f, 0.1f);
        Play(180);
        Assert.Equal(3, heard.Count);
        Assert.False(worker.IsScheduled("again"));
    }

    [Fact]
    public void A_routine_learns_why_the_one_it_waited_for_ended()
    {
        Exception? seen = null;
        IEnumerator<Wait> Inner()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("lost");
        }
        IEnumerator<Wait> Outer()
        {
            var inner = worker.Run(Inner());
            // The wait must end although the inner routine throws. Its exception is kept in
            // Failure, which is read only after the wait because it is not there before.
            yield return Wait.Routine(inner);
            seen = inner.Failure;
        }
        worker.Run(Outer());
        Play(5);
        Assert.Equal("lost", seen?.Message);
    }

    [Fact]
    public void Ending_a_routine_may_start_another()
    {
        var cleaned = false;
        IEnumerator<Wait> Careful()
        {
            try
            {
                while (true)
                    yield return Wait.Frame;
            }
            finally
            {
                // C# runs this block on disposal only if the iterator has been entered, so the
                // test relies on Run going as far as the first yield at once.
                cleaned = true;
                worker.Run(Turn());
            }
        }
        worker.Run(Careful());
        worker.StopRoutines();
        // StopRoutines has also ended the routine from the constructor, so any turn counted from
        // here on comes from the one started during the clean-up.
        turns = 0;
        Play();
        Assert.True(cleaned && turns > 0);
    }
}
