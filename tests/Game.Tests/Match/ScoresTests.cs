/*
 * Checks how deaths, vehicles and flags are entered in each soldier's score, by real hits and by
 * raised match events.
 */
namespace Game.Tests;

public sealed class ScoresTests : Yard
{
    [Fact]
    public void Each_soldier_is_known_by_what_he_did()
    {
        var (hero, enemy, comrade) = (Soldier(), Soldier(5, team: 1), Soldier(10));
        var seen = 0;
        // Reads the score inside the event, which proves that counting comes before the screens
        // are told.
        MatchEvents.Listen<ActorDied>(Audience.Screens, _ => seen = hero.score.kills);
        Hit(enemy, 200, 0, source: hero);
        Assert.Equal(1, seen);                      // who shows it hears of it when it is counted
        Hit(hero, 200, 0, source: hero);            // his own grenade
        // A silent kill adds no death, as the last check shows.
        comrade.KillSilently();
        var tank = new SceneObject("tank").Add<Vehicle>();
        // A vehicle that is only disabled does not count: two events, one vehicle.
        MatchEvents.Raise(new VehicleCredited(hero, tank, IsOnlyDisabled: true));
        MatchEvents.Raise(new VehicleCredited(hero, tank, IsOnlyDisabled: false));
        MatchEvents.Raise(new FlagCredited(hero));
        Assert.Equal(new Score { kills = 1, deaths = 1, flags = 1, vehicles = 1 }, hero.score);
        // One kill, one flag and one vehicle make 3; deaths take nothing away.
        Assert.Equal([3, 0, 0], [hero.score.Sum, enemy.score.Sum, comrade.score.Sum]);
        Assert.Equal([1, 0], [enemy.score.deaths, comrade.score.deaths]);
    }
}
