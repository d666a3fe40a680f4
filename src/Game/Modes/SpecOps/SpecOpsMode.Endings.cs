namespace Game;

/// <summary>How a mission ends: the squad walks home if nobody has noticed it, is fetched by helicopter if somebody has, or is lost.</summary>
public sealed partial class SpecOpsMode
{
    internal bool exfiltrationSpawned;

    public void OnObjectiveCompleted(SpecOpsObjective objective)
    {
        if (!gameIsRunning)
            return;
        if (activeObjectives.TrueForAll(static one => one.objective is not { IsAlive: true, isCompleted: false, isFailed: false }))
            StartEndgame();
        else if (objective is SpecOpsScenario scenario)
            dialog.OnScenarioCompleted(scenario);
        else if (objective is SpecOpsPatrol patrol)
            dialog.OnPatrolNeutralized(patrol);
    }

    private void StartEndgame()
    {
        if (StealthVictoryAllowed())
            Run(StealthVictorySequence());
        else
            SpawnExfiltration();
    }

    /// <summary>
    /// Whether the squad may walk home instead of waiting for the helicopter: nobody was lost, and no living enemy is alarmed. On the
    /// smallest maps alarmed enemies do not count.
    /// </summary>
    internal bool StealthVictoryAllowed() => exfil is null
        || attackerSquad.members.Count == nAttackers && (tinyMap || !activeScenarios.Exists(scenario => IsOnAlert(scenario.squad)) && !activePatrols.Exists(patrol => IsOnAlert(patrol.squad)));

    private static bool IsOnAlert(Squad squad) => squad.members.Count > 0 && squad.isAlert;

    /// <summary>
    /// Calls the helicopter to a landing zone neither too near to the squad nor too far away. Of equally good ones it takes the one farthest from
    /// the guards.
    /// </summary>
    private void SpawnExfiltration()
    {
        if (exfiltrationSpawned || exfil is null)
            return;
        exfiltrationSpawned = true;
        var (place, point) = GetHelicopterLandingZones().OrderByDescending(zone => GetLandingZoneScore(zone.Place))
            .ThenByDescending(zone => activeScenarios.Min(scenario => FlatDistance(zone.Place, scenario.spawn))).First();
        exfil.StartExfiltration(place);
        dialog.OnExfiltrationStart(point);
    }

    private float GetLandingZoneScore(Vector3 place) =>
        GetOptimizedDistanceScore((attackerSquad.leader!.actor.Position() - place).ToGround().Length(), ExfilHelicopter.TARGET_MIN_DISTANCE, ExfilHelicopter.TARGET_MAX_DISTANCE);

    /// <summary>Ends the mission's rules once it is won or lost, and ends slow motion, so that nobody has to wait for the result.</summary>
    private void StopMission()
    {
        gameIsRunning = false;
        GameManager.UnpauseGame();
    }

    public void OnExfiltrationLiftOff() => Run(ExfiltrationVictorySequence());

    private IEnumerator<Wait> StealthVictorySequence()
    {
        StopMission();      // from here on it does not matter what the guards notice
        foreach (var actor in attackerActors)
            actor.isInvulnerable = true;
        yield return Wait.Seconds(1);
        dialog.OnVictory();
        yield return Wait.Seconds(11);
        Win(attackingTeam);
    }

    private IEnumerator<Wait> ExfiltrationVictorySequence()
    {
        foreach (var member in attackerSquad.members)
            member.actor.isInvulnerable = true;
        dialog.OnExfiltrationVictory();
        yield return Wait.Seconds(4);
        Win(attackingTeam);
    }

    private IEnumerator<Wait> DefeatSequence()
    {
        dialog.OnPlayerDied();
        yield return Wait.Seconds(3);
        if (!GameManager.IsSpectating())
            EffectUi.FadeOut(EffectUi.FadeType.EyeAndFullScreen, 2, Color.Black with { A = 0.8f });       // the dying player's eyes close
        yield return Wait.Seconds(8);
        Win(defendingTeam);
    }
}
