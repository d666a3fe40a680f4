/*
 * Events about deaths, flags and vehicles all end in Add, which changes the totals held by the
 * soldier himself and then raises ScoreChanged, so that listeners find the new numbers.
 */
namespace Game;

/// <summary>Keeps the score of each soldier: his kills, deaths, flags and vehicles.</summary>
public sealed class Scores : Component
{
    protected override void OnCreated()
    {
        MatchEvents.Listen<ActorDied>(Audience.Scores, Count);
        MatchEvents.Listen<FlagCredited>(Audience.Scores, Count);
        MatchEvents.Listen<VehicleCredited>(Audience.Scores, Count);
    }

    private void Count(ActorDied death)
    {
        if (death.IsSilentKill)
            return;
        // Suicides and deaths without a killer give nobody a kill, but still add a death; killing
        // a teammate counts here, unlike in Progress.
        if (death.Killer && death.Killer != death.Actor)
            Add(death.Killer, kills: 1);
        Add(death.Actor, deaths: 1);
    }

    private void Count(FlagCredited flag) => Add(flag.Actor, flags: 1);

    private void Count(VehicleCredited vehicle)
    {
        if (!vehicle.IsOnlyDisabled)
            Add(vehicle.Actor, vehicles: 1);
    }

    public static void Add(Actor actor, int kills = 0, int deaths = 0, int flags = 0, int vehicles = 0)
    {
        actor.score.kills += kills;
        actor.score.deaths += deaths;
        actor.score.flags += flags;
        actor.score.vehicles += vehicles;
        MatchEvents.Raise(new ScoreChanged(actor));
    }
}
