namespace Game;

/// <summary>Lets a Director script read the state of a Spec Ops mission, and bring about the situations that its demos show.</summary>
internal static class DirectedSpecOps
{
    /// <summary>Distance in metres from the landing place within which the helicopter counts as landed: it never comes down exactly there.</summary>
    private const float LANDED = 25;

    private static SpecOpsMode? Mission => GameModeBase.instance is SpecOpsMode { IsAlive: true } mode ? mode : null;

    /// <summary>"approach 80": the player walks to the nearest open task, stops 80 m away from it and turns to it.</summary>
    [Directed("approach")]
    private static IEnumerator<float> Approach(float metres)
    {
        var player = ActorManager.instance.player!;
        var task = ObjectiveUi.instance!.entries.Where(static entry => entry is { IsAlive: true, hasWorldTarget: true, isCompleted: false }).MinBy(entry => Vector3.Distance(player.Position(), entry.Target));
        if (!task)
            throw new ArgumentException("nothing is left to be done");
        var target = task.Target;
        if (Mission is { IsAlive: true, exfil.helicopter: { IsAlive: true } helicopter } && Vector3.Distance(helicopter.Transform.Position, target) < LANDED)
            target = helicopter.Transform.Position + 1.2f * Vector3.UnitY;      // aim for the helicopter's open doors
        else if (Physics.Raycast(target with { Y = 500 }, -Vector3.UnitY, out var ground, 1000, Masks.Level))
            target = ground.Point + Vector3.UnitY;
        var place = DirectedWalk.PlaceBefore(target, player.Position(), metres);
        for (var walk = DirectedWalk.Go(place.X, place.Z); walk.MoveNext();)
            yield return walk.Current;
        for (var i = 0; i < 60; i++)
        {
            DirectedWalk.Face(player.controller.FacingDirection(), target - GameManager.GetPlayerCameraPosition());
            yield return 0;
        }
    }

    /// <summary>Blows up one of the crates that the squad was sent for.</summary>
    [Directed("crate")]
    private static void BlowUpCrate()
    {
        if (Mission is not { IsAlive: true } mission || mission.activeScenarios.OfType<SabotageScenario>().FirstOrDefault() is not { } site)
            throw new ArgumentException("no crates are to be blown up");
        site.targets[0].Shatter();
    }

    /// <summary>"hunted": all patrols know where the squad is.</summary>
    [Directed("hunted")]
    private static void CallPatrols()
    {
        if (Mission is not { IsAlive: true } mission)
            throw new InvalidOperationException("there is no mission");
        mission.activePatrols.ForEach(static patrol => patrol.HuntAttackers());
    }

    /// <summary>When one of the vehicle's guns was last fired. Horns and tools don't count.</summary>
    private static float LastShot(Vehicle vehicle) => vehicle.seats.SelectMany(static seat => seat.weapons)
        .Where(static gun => gun.EffectivenessAgainst(Actor.TargetType.Infantry) != Weapon.Effectiveness.No).Select(static gun => gun.lastFiredTimestamp).DefaultIfEmpty().Max();

    [Reported("mission")]
    private static object? State => Mission is { IsAlive: true } mission ? new
    {
        running = mission.gameIsRunning,
        start = mission.attackerSpawnPosition,
        scene = mission.canPlayIntroCutscene,
        quiet = mission.attackerSquad is not null && mission.StealthVictoryAllowed(),
        flare = (bool)mission.activeFlare,
        alert = mission.activeScenarios.Count(static site => site.squad is { isAlert: true, members.Count: > 0 }),
        open = mission.activeObjectives.Count(static one => one.objective is { IsAlive: true, isCompleted: false }),
        sites = mission.activeScenarios.ConvertAll(static site => new
        {
            kind = site.GetType().Name, at = site.spawn.Transform.Position, point = site.spawn.shortName, guards = site.squad.members.Count, alert = site.squad.isAlert,
            done = site.objective is { IsAlive: true, isCompleted: true },
        }),
        patrols = mission.activePatrols.ConvertAll(static patrol => new
        {
            type = patrol.type.ToString(), men = patrol.squad.members.Count, at = patrol.squad.leader!.actor.Position(), alert = patrol.squad.isAlert, hunts = patrol.searchAndDestroy,
            fired = patrol.squad.squadVehicle is { IsAlive: true } vehicle ? LastShot(vehicle) : 0,
        }),
        helicopter = mission.exfil?.helicopter is { IsAlive: true } flying ? flying.Transform.Position : (Vector3?)null,
    } : null;
}
