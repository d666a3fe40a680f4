namespace Game;

/// <summary>One simulated advertisement. A rewarded one stays until its outcome is known; the others are closed by hand.</summary>
public sealed class SimulatedAd(SimulatedAds sdk, AdFormat format) : SdkAd
{
    private AdCard? card;

    public override bool CanShow => !card;      // a second card would hide the first, which nobody could close any more
    public override string Response => "simulated";
    public AdFormat Format => format;

    public override void Show()
    {
        var outcome = format == AdFormat.Rewarded && sdk.next.TryDequeue(out var written) ? written : SimulatedAds.Outcome.Ask;
        if (outcome == SimulatedAds.Outcome.Silence)
            return;
        if (outcome != SimulatedAds.Outcome.ShowFails)
            sdk.Answer(() => Tell(Event.Opened));
        if (outcome == SimulatedAds.Outcome.Ask)
            card = AdCard.Open(this);
        else
            Finish(outcome);
    }

    public override void Destroy()
    {
        if (card)
            card.Object.Destroy();
    }

    /// <summary>Reports what became of the advertisement, in the order in which networks do.</summary>
    public void Finish(SimulatedAds.Outcome outcome)
    {
        Destroy();
        sdk.Answer(() =>
        {
            if (outcome == SimulatedAds.Outcome.ShowFails)
            {
                Tell(Event.ShowFailed, "simulated");
                return;
            }
            Tell(Event.Impression);
            if (outcome == SimulatedAds.Outcome.Reward)
                Tell(Event.Earned, "Type: simulated, amount: 1");
            Tell(Event.Closed);
        });
    }
}
