/*
 * Feeds a fixed set of child KillIndicator objects, used in turn, with messages from two match
 * events and from static callers. The event handlers build the text; ShowMessage gives it to the
 * indicator at index, moves that one to the top and steps on. The static methods reach the
 * component through instance, which OnCreated sets, and do nothing before that.
 */
namespace Game;

/// <summary>The kill feed: a column of short messages about what the player has done, with a chime. The newest is on top.</summary>
public sealed class KillIndicatorUi : Component
{
    private const float PALE = 0.5f;

    public static KillIndicatorUi? instance;

    private AudioSource? audioSource;
    private List<KillIndicator> indicators = [];
    private int index;

    private static bool IsWanted => instance && Options.GetToggle(OptionToggle.Id.KillIndicator);

    protected override void OnCreated()
    {
        instance = this;
        audioSource = Get<AudioSource>();
        // Inactive children are included because an indicator switches its own object off when its
        // message has run out.
        indicators = Object.GetAllInChildren<KillIndicator>(includeInactive: true);
        MatchEvents.Listen<ActorDied>(Audience.Screens, OnGotKill);
        MatchEvents.Listen<VehicleCredited>(Audience.Screens, OnGotVehicleKill);
    }

    private void OnGotKill(ActorDied death)
    {
        if (!death.IsKillOfPlayer)
            return;
        ShowActorMessage("击败", death.Actor);
        PlayKillChime();
        JSDH.PlayAn();
    }

    private void OnGotVehicleKill(VehicleCredited kill)
    {
        // Vehicles credited to computer-controlled soldiers are left out of the feed.
        if (kill.Actor.aiControlled)
            return;
        var deed = kill.IsOnlyDisabled ? GameManager.Localized("重創 ", "hit ") : GameManager.Localized("摧毀 ", "destroy ");
        ShowMessage(deed + multiLangConst.GetValue(kill.Vehicle.name));
    }

    /// <summary>Shows "Killed NAME", with the name in the colour of the soldier's side.</summary>
    public static void ShowActorMessage(string prefix, Actor actor) =>
        ShowMessage($"{multiLangConst.GetValue(prefix)} {ColorScheme.RichTextColorTagOfTeam(actor.team, Color.White, PALE)}{multiLangConst.GetValue(actor.name)}</color>");

    public static void ShowMessage(string message)
    {
        if (!IsWanted)
            return;
        var next = instance!.indicators[instance.index];
        next.ShowMessage(message);
        next.Transform.SiblingIndex = 0;
        // The index wraps round: with four indicators it runs 0, 1, 2, 3, 0, so the fifth message
        // takes over the indicator used longest ago.
        instance.index = (instance.index + 1) % instance.indicators.Count;
    }

    public static void PlayKillChime()
    {
        if (IsWanted && instance!.audioSource)
            instance.audioSource.Play();
    }

    public static void Hide()
    {
        if (!instance)
            return;
        foreach (var indicator in instance.indicators)
            indicator.Hide();
    }
}
