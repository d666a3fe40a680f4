namespace Game;

/// <summary>
/// Lets a Director script lead the player through a haunted night, to where the dead rise, and report how the waves stand.
/// </summary>
internal static class DirectedSpookOps
{
    private static SpookOpsMode? Night => GameModeBase.instance is SpookOpsMode { IsAlive: true } mode ? mode : null;

    /// <summary>"anomaly 12": the player walks to the anomaly and stops 12 m away from it.</summary>
    [Directed("anomaly")]
    private static IEnumerator<float> GoToAnomaly(float metres) => Go(Night!.currentSpawnPoint!.Transform.Position, metres);

    /// <summary>"altar 5": the player walks to the altar of this wave and stops 5 m away from it.</summary>
    [Directed("altar")]
    private static IEnumerator<float> GoToAltar(float metres) =>
        Go(Scenes.Find<SkeletonAltar>() is { IsAlive: true } altar ? altar.trigger!.Position : throw new ArgumentException("there is no altar"), metres);

    /// <summary>Protects the player and his comrades from all harm.</summary>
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
