namespace Game;

/// <summary>Describes in words what happens in a match, for the Director's scripts and its log.</summary>
public static class DirectedEvents
{
    private static readonly Dictionary<string, int> counts = [];

    /// <summary>Raised for each event, with its name and its details.</summary>
    public static event Action<string, (string Name, object Value)[]>? Told;

    /// <summary>Begins to listen to the match. The names here are those that scripts wait for, as in "until kill 100".</summary>
    public static void Begin()
    {
        On<MatchStarted>("start", _ => [("scene", Scenes.Active.Name), ("mode", GameModeBase.instance ? GameModeBase.instance.gameModeType.ToString() : "")]);
        On<ActorSpawned>("spawn", it => [("actor", it.Actor.name), ("team", it.Actor.team)]);
        On<ActorDied>("kill", it => it.IsSilentKill ? null :
            [("actor", it.Actor.name), ("team", it.Actor.team), ("by", Name(it.Killer)), ("with", it.Killer ? MeansOfHarm.NameFor(it.Killer) : "")]);
        On<PointChangedOwner>("capture", it => it.IsFirstOwner ? null : [("point", it.Point.shortName), ("team", it.Point.owner)]);
        On<SquadGotOrder>("order", it => [("squad", it.Squad.number), ("team", it.Squad.team), ("type", it.Order.type.ToString()), ("target", it.Order.target ? it.Order.target.shortName : "")]);
        On<VehicleBoarded>("board", it => [("actor", it.Actor.name), ("team", it.Actor.team), ("vehicle", it.Vehicle.name)]);
        On<VehicleLeft>("leave", it => [("actor", it.Actor.name), ("team", it.Actor.team), ("vehicle", it.Vehicle.name)]);
        On<VehicleSpawned>("vehicle", it => [("vehicle", it.Vehicle.name)]);
        On<VehicleDestroyed>("wreck", it => [("vehicle", it.Vehicle.name), ("by", Name(it.Killer)), ("at", it.Vehicle.Transform.Position)]);
        On<TargetHit>("hit", it => [("target", it.Target.Name), ("damage", MathF.Round(it.HealthDamage, 1)), ("balance", MathF.Round(it.BalanceDamage, 1)),
            ("by", Name(it.Source)), ("blast", it.IsSplashDamage)]);
        On<FlareFired>("flare", it => [("actor", it.Actor.name)]);
        On<RoundBegan>("round", it => [("points", string.Join(", ", it.Points.flags.Select(flag => flag.shortName)))]);
        On<SecretFound>("secret", it => [("what", it.What)]);
        On<MatchWon>("win", it => [("team", it.Winner)]);
        On<CampaignTurnBegan>("turn", it => [("turn", it.Turn), ("team", it.Team)]);
        On<CampaignBattleOffered>("battle", it => [("place", it.Place.displayName), ("attacker", it.Attacker), ("attackers", it.Attackers), ("defenders", it.Place.soldiers.Count)]);
        On<MapOpenedForEditing>("edit", it => [("map", it.Map)]);
        On<MapSavedByPlayer>("save", it => [("map", it.Map)]);
        On<MapSharedByPlayer>("share", it => [("map", it.Name)]);
    }

    /// <summary>How often an event with this name has happened since the match began.</summary>
    public static int Count(string name) => counts.GetValueOrDefault(name);

    private static void On<T>(string name, Func<T, (string, object)[]?> describe) where T : struct => MatchEvents.Listen<T>(Audience.Watchers, happening =>
    {
        if (describe(happening) is not { } details)
            return;
        if (happening is MatchStarted)
            counts.Clear();
        counts[name] = Count(name) + 1;
        Told?.Invoke(name, details);
    });

    private static string Name(Actor? actor) => actor ? actor.name : "";

    [ResetsStatics]
    private static void Reset()
    {
        counts.Clear();
        Told = null;
    }
}
