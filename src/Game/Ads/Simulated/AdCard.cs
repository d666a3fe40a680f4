/*
 * Open builds the card for one SimulatedAd and wires its buttons; each press goes to
 * SimulatedAd.Finish, which destroys the card and then reports the outcome. Meanwhile OnFrame runs
 * the countdown that holds back finishButton.
 */
namespace Game;

/// <summary>
/// Stands in for advertisements while the game is developed: a card with a button for each way in which an advertisement can end.
/// </summary>
public sealed class AdCard : Component
{
    private const float SECONDS = 5;

    public Text? what, countdown;
    public Button? finishButton, closeButton, failButton;
    private SimulatedAd ad = null!;
    private float until;

    public static AdCard? Open(SimulatedAd shown)
    {
        // If the template can't be loaded, card is null and so is the result, and no button exists
        // to end the advertisement.
        var card = Content.Load<Template>(shown.Format == AdFormat.Banner ? "screens/ads/banner" : "screens/ads/card")?.Make().Get<AdCard>();
        if (card)
            card.Show(shown);
        return card;
    }

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnFrame()
    {
        // Unscaled time keeps the countdown going while the game's time is slowed or stopped.
        // Rounding up shows 4.2 seconds left as 5, so the text is empty only once the button
        // works.
        var left = until - Clock.UnscaledTime;
        finishButton!.Interactable = left <= 0;
        countdown!.Value = left > 0 ? $"{MathF.Ceiling(left)}" : "";
    }

    private void Show(SimulatedAd shown)
    {
        (ad, until) = (shown, Clock.UnscaledTime + SECONDS);
        Scenes.Keep(Object);
        what!.Value = $"{shown.Format}";
        // Only a rewarded advertisement has something to earn; for the other formats finishing is
        // the same as closing.
        finishButton!.Clicked += () => ad.Finish(shown.Format == AdFormat.Rewarded ? SimulatedAds.Outcome.Reward : SimulatedAds.Outcome.Close);
        closeButton!.Clicked += () => ad.Finish(SimulatedAds.Outcome.Close);
        failButton!.Clicked += () => ad.Finish(SimulatedAds.Outcome.ShowFails);
    }
}
