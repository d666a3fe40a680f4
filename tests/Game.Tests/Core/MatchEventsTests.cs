/*
 * Checks how MatchEvents delivers: in which order, what happens when a listener fails or leaves,
 * what Raise returns, and when a component's listener falls away.
 */
namespace Game.Tests;

public sealed class MatchEventsTests : FreshGame
{
    private readonly List<string> heard = [];

    [Fact]
    public void All_hear_in_a_fixed_order_whoever_came_first()
    {
        MatchEvents.Listen<MatchWon>(Audience.Scripts, _ => heard.Add("script"));
        MatchEvents.Listen<MatchWon>(Audience.Screens, _ => heard.Add("screen"));
        MatchEvents.Listen<MatchWon>(Audience.Sounds, _ => throw new InvalidOperationException("a sound fails"));
        MatchEvents.Listen<MatchWon>(Audience.Screens, Leave);
        MatchEvents.Raise(new MatchWon(1));
        MatchEvents.Raise(new MatchWon(0));
        // Screens come before scripts although the script registered first; within an audience the
        // order of registration holds. Leave removes itself while the event is under way, and the
        // script after it still hears.
        Assert.Equal(["screen", "leaves after 1", "script", "screen", "script"], heard);
        // The sound fails once in each of the two raises, and neither failure stops the others.
        Assert.Equal(2, Log.FailureCount);

        void Leave(MatchWon win)
        {
            heard.Add($"leaves after {win.Winner}");
            MatchEvents.Ignore<MatchWon>(Leave);
        }
    }

    [Fact]
    public void Only_what_a_listener_takes_is_taken()
    {
        MatchEvents.Listen<MatchEnds>(Audience.Scripts, end =>
        {
            if (end.Winner == 1)
                MatchEvents.Take();
            MatchEvents.Raise(new MatchWon(end.Winner));        // hears of another thing meanwhile, and takes that
        });
        MatchEvents.Listen<MatchWon>(Audience.Screens, _ => MatchEvents.Take());
        // The inner MatchWon is taken both times. That must neither turn the first result into
        // true nor wipe out the second, which was taken before the inner raise. Nobody listens to
        // MatchStarted, so it is false.
        Assert.Equal((false, true, false), (MatchEvents.Raise(new MatchEnds(0)), MatchEvents.Raise(new MatchEnds(1)), MatchEvents.Raise(new MatchStarted())));
    }

    [Fact]
    public void A_component_stops_listening_when_it_is_gone()
    {
        var sign = new SceneObject("Sign").Add<Sign>();
        MatchEvents.Raise(new MatchWon(0));
        // No frame is played before the next raise, so the listener must fall silent at once.
        sign.Object.Destroy();
        MatchEvents.Raise(new MatchWon(0));
        Assert.Equal(1, sign.wins);
    }

    private sealed class Sign : Component
    {
        public int wins;

        /// <summary>
        /// Sign never calls Ignore; its destruction alone has to end the listening.
        /// </summary>
        protected override void OnCreated() => MatchEvents.Listen<MatchWon>(Audience.Screens, Count);

        private void Count(MatchWon win) => wins++;
    }
}
