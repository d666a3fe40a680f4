/*
 * Checks how RewardGate answers a player who asks for an advertisement, and when pauses and the
 * start of the game make GoogleAdMobManager load or show one. The reward tests mostly call Begin,
 * which queues outcomes in the simulated network, connects it and installs a configuration; Ask
 * then puts a question whose callbacks write to the shared list of answers, and Settle lets time
 * pass until they have come. BrokenAds replaces the simulated network where only the numbers of
 * loads and shows matter.
 */
using static Game.SimulatedAds.Outcome;

namespace Game.Tests;

public sealed class RewardGateTests : FreshGame
{
    private readonly SimulatedAds ads = new();
    private readonly List<string> answers = [];

    [Theory]
    // What becomes of the advertisement, and the answers to one question.
    [InlineData(Reward, false, "earned")]
    [InlineData(Close, false, "refused")]
    [InlineData(ShowFails, false, "refused")]
    [InlineData(NoFill, false, "refused")]
    [InlineData(Reward, true, "earned")]
    [InlineData(Close, true, "refused")]
    public void Each_question_gets_one_answer(SimulatedAds.Outcome outcome, bool onOtherThread, string answer)
    {
        // Set before Begin, because the network may already be used while Begin settles.
        ads.answersOnOtherThread = onOtherThread;
        Begin(outcome);
        Ask(Asker());
        Assert.Empty(answers);      // never inside the call
        Settle();
        Assert.Equal([answer], answers);
        Assert.False(RewardGate.IsOpen);
    }

    [Fact]
    public void One_advertisement_pays_for_one_question()
    {
        // The first question uses up Close. Pressing twice adds no answer, and the second asker is
        // refused while the first still waits, hence the order below. Only his new question
        // reaches Reward, which makes three answers to four calls.
        Begin(Close, Reward);
        var (first, second) = (Asker(), Asker());
        Ask(first, "first");
        Ask(first, "pressed twice");
        Ask(second, "second");
        Settle();
        Assert.Equal(["second refused", "first refused"], answers);
        Ask(second, "second");
        Settle();
        Assert.Equal("second earned", answers[^1]);
        Assert.Equal(3, answers.Count);
    }

    [Fact]
    public void A_network_that_falls_silent_keeps_nobody_from_the_next_advertisement()
    {
        Begin(Silence, Reward);
        Ask(Asker(), "first");
        Settle();
        Assert.Empty(answers);
        // Settle has played only half a second; these 16 are enough for the gate to give up the
        // silent advertisement and be free again.
        Play(16);
        Ask(Asker(), "second");
        Settle();
        Assert.Equal(["first refused", "second earned"], answers);
    }

    [Fact]
    public void What_could_not_be_loaded_is_fetched_for_the_next_question()
    {
        // The first load brings nothing, so the second question can be earned only if another load
        // is made after it.
        Begin(NoFill, Reward);
        Ask(Asker(), "first");
        Settle();
        Ask(Asker(), "second");
        Settle();
        Assert.Equal(["first refused", "second earned"], answers);
    }

    [Fact]
    public void An_advertisement_at_the_start_that_cannot_be_shown_is_not_asked_for_in_every_frame()
    {
        var broken = new BrokenAds();
        GoogleAdMobManager.Sdk = broken;
        Make();
        RunForever.ins.Install(static () => """{"EnableADSplash": true, "GADSplash": "here"}""");
        // The waits double, 1, 2 and 4 seconds, so the fourth request falls at 7, shortly before
        // the end. One request in each frame would give far more.
        Play(8);
        Assert.Equal(4, broken.Asked);      // after 0, 1, 3 and 7 seconds
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void A_pause_of_the_player_brings_an_advertisement_where_there_are_any(bool hasNetwork, int shown)
    {
        var broken = new BrokenAds();
        GoogleAdMobManager.Sdk = hasNetwork ? broken : null;
        Content.AddGameFolders();
        Startup.MakeServices();
        RunForever.ins.Install(static () => """{"EnableADFullScreen": true, "GADInter": "here"}""");
        // Gives the manager a few frames to load before the pause comes.
        Play(0.1f);
        MatchEvents.Raise(new PlayerPaused());
        // Shown counts attempts, so an advertisement that fails at once still counts as one.
        Assert.Equal(shown, broken.Shown);
    }

    /// <summary>He may open his map in the moment in which he dies.</summary>
    [Fact]
    public void Two_pauses_at_once_bring_one_advertisement()
    {
        GoogleAdMobManager.Sdk = ads;
        Content.AddGameFolders();
        Startup.MakeServices();
        RunForever.ins.Install(static () => """{"EnableADFullScreen": true, "GADInter": "here"}""");
        Play(0.1f);
        MatchEvents.Raise(new PlayerPaused());
        MatchEvents.Raise(new PlayerPaused());
        Assert.Single(Scenes.FindAll<AdCard>());
    }

    [Fact]
    public void Who_is_gone_gets_nothing_and_nobody_else_does()
    {
        Begin(Reward, Reward);
        var gone = Asker();
        Ask(gone, "gone");
        // Destroyed between question and outcome: neither callback may run for him, yet the gate
        // has to be free for the next one.
        gone.Object.DestroyNow();
        Settle();
        Assert.Empty(answers);
        Ask(Asker(), "next");
        Settle();
        Assert.Equal(["next earned"], answers);
    }

    [Fact]
    public void Where_there_are_no_advertisements_all_is_earned_at_once()
    {
        // Make alone connects no network and installs no configuration, so the answer is there
        // without Settle.
        Make();
        Ask(Asker());
        Assert.Equal(["earned"], answers);
        Assert.Empty(ads.asked);
    }

    private void Begin(params SimulatedAds.Outcome[] outcomes)
    {
        foreach (var outcome in outcomes)
            ads.next.Enqueue(outcome);
        GoogleAdMobManager.Sdk = ads;
        Make();
        // The outcomes are queued by now, because loading can start as soon as the configuration
        // is in.
        RunForever.ins.Install(static () => """{"EnableADReward": true, "GADReward": "here"}""");
        Settle();
    }

    private static void Make()
    {
        Content.AddGameFolders();
        new SceneObject("hub").Add<RunForever>();
    }

    private static Component Asker() => new SceneObject("asker").Transform;

    /// <summary>
    /// Trim removes the leading space when no name is given, so that " earned" becomes "earned".
    /// </summary>
    private void Ask(Component asker, string name = "") =>
        RewardGate.Ask(asker, () => answers.Add($"{name} earned".Trim()), () => answers.Add($"{name} refused".Trim()));

    private void Settle()
    {
        // Waits for the network's reply, which may come from another thread, then plays frames in
        // which the game can take it up; without the wait the result would hang on thread timing.
        // Ten rounds make half a second and leave room for replies that lead to further calls.
        for (var i = 0; i < 10; i++)
        {
            ads.Answered.Wait();
            Play(0.05f);
        }
    }

    /// <summary>Each of its advertisements fails as soon as it is shown.</summary>
    private sealed class BrokenAds : IAdSdk
    {
        public int Asked { get; private set; }
        public int Shown { get; private set; }

        public void Initialize(bool isTest, Action done) => done();

        public void Load(AdFormat format, string unit, Action<SdkAd?, string> loaded)
        {
            Asked++;
            // Answers before Load returns, so the caller must cope with a callback inside its own
            // call.
            loaded(new BrokenAd(this), "");
        }

        private sealed class BrokenAd(BrokenAds network) : SdkAd
        {
            /// <summary>
            /// Claims to be ready, so that the caller gets as far as Show and meets the failure
            /// there.
            /// </summary>
            public override bool CanShow => true;

            public override void Show()
            {
                network.Shown++;
                Tell(Event.ShowFailed);
            }

            public override void Destroy() { }
        }
    }
}
