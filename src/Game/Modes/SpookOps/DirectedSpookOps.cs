namespace Game;

/// <summary>Leads a script's player to where the dead rise, and tells how the waves stand.</summary>
internal static class DirectedSpookOps
{
    private static SpookOpsMode? Night => GameModeBase.instance is SpookOpsMode { IsAlive: true } mode ? mode : null;

    /// <summary>The player goes to the anomaly by his own hands and stops so many metres before it: "anomaly 12".</summary>
    [Directed("anomaly")]
    private static IEnumerator<float> GoToAnomaly(float metres) => Go(Night!.currentSpawnPoint!.Transform.Position, metres);

    /// <summary>The same to the altar of this wave.</summary>
    [Directed("altar")]
    private static IEnumerator<float> GoToAltar(float metres) =>
        Go(Scenes.Find<SkeletonAltar>() is { IsAlive: true } altar ? altar.trigger!.Position : throw new ArgumentException("there is no altar"), metres);

    /// <summary>From now on nothing hurts the player and those with him.</summary>
    [Directed("unhurt-all")]
    private static void Spare() => ActorManager.AliveActorsOnTeam(SpookOpsMode.PLAYER_TEAM).ForEach(static actor => actor.isInvulnerable = true);

    private static IEnumerator<float> Go(Vector3 target, float metres)
    {
        var player = ActorManager.instance.player!;
        var place = metres == 0 ? target : DirectedWalk.PlaceBefore(target + Vector3.UnitY, player.Position(), metres);
        for (var walk = DirectedWalk.Go(place.X, place.Z); walk.MoveNext();)
            yield return walk.Current;
        for (var i = 0; i < 60; i++)
        {
            DirectedWalk.Face(player.controller.FacingDirection(), target + 1.5f * Vector3.UnitY - GameManager.GetPlayerCameraPosition());
            yield return 0;
        }
    }

    [Reported("waves")]
    private static object? State => Night is { IsAlive: true } night ? new
    {
        wave = night.currentPhase + 1,
        place = night.currentSpawnPoint!.shortName,
        at = night.currentSpawnPoint.Transform.Position,
        waits = night.awaitingNextPhase,
        ended = night.phaseEnded,
        fallen = night.killCount,
        wanted = night.targetKillCount,
        mates = ActorManager.AliveActorsOnTeam(SpookOpsMode.PLAYER_TEAM).Count - 1,
        altars = night.altarsSpawned,
        SkeletonAltar.used,
        night.favors,
    } : null;
}
