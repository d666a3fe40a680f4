namespace Game;

/// <summary>Waves of reinforcements: half of a side's soldiers are dropped by parachute in a line over one spawn point.</summary>
public sealed partial class SkirmishMode
{
    private const float AIRDROP_SPAWN_ACTOR_SPAWN_RANGE = 40, AIRDROP_SPAWN_ACTOR_SPAWN_HEIGHT = 100;
    private const int MOST_WAVES = 5, SQUAD_SIZE = 3;
    private const float LOSSES_FOR_A_WAVE = 2.5f, LOW_DOMINATION = 0.25f;

    /// <summary>The aircraft that brings the soldiers. They also come if there is none.</summary>
    public LateTemplate? airdropPrefab;
    [State] public int[] reinforcementWavesRemaining = new int[2];
    /// <summary>For each team: whether a wave is on its way.</summary>
    [State] public bool[] spawningReinforcements = new bool[2];
    [State] public AirdropAnimation? playerAirdopAnimation;

    private void CountWaves()
    {
        var match = GameManager.GameParameters();
        var usual = match.gameLength switch { >= 3 => MOST_WAVES, > 0 => match.gameLength + 1, _ => 0 };
        for (var team = 0; team < 2; team++)
            reinforcementWavesRemaining[team] = match.useConquestRules ? Math.Clamp(match.conquestBattalions[team] - 1, 0, MOST_WAVES) : usual;
    }

    private void ShowWaves()
    {
        for (var i = 0; i < blueReinforcements.Length; i++)
            blueReinforcements[i].Enabled = i < reinforcementWavesRemaining[0];
        for (var i = 0; i < redReinforcements.Length; i++)
            redReinforcements[i].Enabled = i < reinforcementWavesRemaining[1];
    }

    /// <summary>
    /// Whether a side gets reinforcements now. More than half of its soldiers must be dead. Besides, the enemy must have more soldiers left,
    /// no more reinforcements, or the meter far on his side.
    /// </summary>
    private bool NeedsReinforcements(int team)
    {
        var alive = ActorManager.AliveActorsOnTeam(team).Count;
        return !spawningReinforcements[team] && reinforcementWavesRemaining[team] > 0 && !GameManager.gameOver
            && ActorManager.ActorsOnTeam(team).Count / LOSSES_FOR_A_WAVE >= alive
            && (reinforcementWavesRemaining[1 - team] == 0 || alive < ActorManager.AliveActorsOnTeam(1 - team).Count
                || GetNormalizedDominationForTeam(team) < LOW_DOMINATION && dominatingTeam != team);
    }

    private IEnumerator<Wait> SpawnReinforcementsCoroutine(int team)
    {
        if (spawningReinforcements[team] || ChooseDropPoint(team) is not { IsAlive: true } target)
            yield break;
        spawningReinforcements[team] = true;
        var flight = airdropPrefab is not null ? airdropPrefab.Copy(null, target.Transform.Position, Heading(team)).Get<AirdropAnimation>() : null;
        var side = GameManager.GetRichTextColorTeamName(team);
        OverlayUi.ShowOverlayText(GameManager.Localized($"{side}增援即将到达", $"INCOMING {side} REINFORCEMENTS"), 3.5f);
        var isPlayersTeam = team == GameManager.PlayerTeam();
        if (isPlayersTeam)
            playerAirdopAnimation = flight;
        if (isPlayersTeam && takeOverCoroutine is not null)
        {
            StopTakeOver();
            EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 1, Color.Black);
            Run(ActivateAirdropCamera());
        }
        yield return Wait.Seconds(8.5f);
        if (GameManager.stage >= MatchStage.Ending)
            yield break;
        var player = isPlayersTeam ? ActorManager.instance.player : null;
        if (player && player.dead)
            EffectUi.FadeOut(EffectUi.FadeType.FullScreen, 1, Color.Black);
        yield return Wait.Seconds(1.5f);
        if (GameManager.stage >= MatchStage.Ending)
            yield break;        // a dead player would come back to life behind the victory screen
        OverlayUi.ShowOverlayText(side + GameManager.Localized("增援已经到达", " REINFORCEMENTS HAVE ARRIVED"), 3.5f);
        reinforcementWavesRemaining[team]--;
        spawningReinforcements[team] = false;
        foreach (var squad in CreateAiSquads(Drop(team, target, player), SQUAD_SIZE, target))
            if (OrderManager.GetHighestPriorityOrderForExistingSquad(squad) is { } order)
                squad.AssignOrder(order);
        UpdateActorUI();
    }

    /// <summary>Lets a dead player who waits for the wave watch from the aircraft.</summary>
    private IEnumerator<Wait> ActivateAirdropCamera()
    {
        yield return Wait.Seconds(2);
        if (GameManager.gameOver || ActorManager.instance.player is not { IsAlive: true, dead: true } player
            || !spawningReinforcements[player.team] || !playerAirdopAnimation)
            yield break;
        KillCamera.Hide();
        EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 1, Color.Black);
        playerAirdopAnimation.ActivateCamera();
    }

    /// <summary>The direction in which a side's aircraft flies: the blue one comes from the west, the red one from the east.</summary>
    private static Quaternion Heading(int team) => Maths.Look(team == 0 ? Vector3.UnitX : -Vector3.UnitX);

    /// <summary>The point where the wave is of most use: beside many enemies, or at one of the side's own points to which many roads lead.</summary>
    private static SpawnPoint? ChooseDropPoint(int team)
    {
        SpawnPoint? best = null;
        var most = -1;
        foreach (var point in ActorManager.instance.spawnPoints)
        {
            if (!point.vehicleFilter.air && !point.vehicleFilter.airFastmover)
                continue;
            var score = (point.owner == team ? point.nLandConnections : 0) + point.outgoingNeighbors.Count(neighbour => neighbour.owner != team);
            if (score > most)
                (best, most) = (point, score);
        }
        return best;
    }

    /// <summary>
    /// Drops half of the side's soldiers in a line over the point. If the player is dead, he comes back to life in the middle of this line.
    /// </summary>
    private static List<Actor> Drop(int team, SpawnPoint target, Actor? player)
    {
        var rotation = Heading(team);
        var direction = Vector3.Transform(Vector3.UnitZ, rotation);
        var start = target.Transform.Position + AIRDROP_SPAWN_ACTOR_SPAWN_HEIGHT * Vector3.UnitY - direction * (AIRDROP_SPAWN_ACTOR_SPAWN_RANGE / 2);
        var all = ActorManager.ActorsOnTeam(team).Count / 2;
        var left = all;
        var dropped = new List<Actor>();
        if (player && player.dead)
        {
            Throw(player, AIRDROP_SPAWN_ACTOR_SPAWN_RANGE / 2, 2, 10);
            FpsActorController.instance!.hasBailedOut = true;
            EffectUi.FadeIn(EffectUi.FadeType.FullScreen, 1, Color.Black);
            left--;
        }
        foreach (var actor in ActorManager.ActorsOnTeam(team))
        {
            if (left <= 0)
                break;
            if (!actor.IsReadyToSpawn())
                continue;
            Throw(actor, AIRDROP_SPAWN_ACTOR_SPAWN_RANGE * Math.Clamp(1 - (float)left / all, 0, 1), 0, 130);
            left--;
        }
        return dropped;

        void Throw(Actor actor, float along, float above, float force)
        {
            actor.SpawnAt(start + direction * along + above * Vector3.UnitY, rotation);
            actor.KnockOver(direction * force);
            dropped.Add(actor);
        }
    }
}
