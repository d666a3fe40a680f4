namespace Game;

/// <summary>How a mission ends: home on foot if nobody knows of the squad, by helicopter if somebody does, or not at all.</summary>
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

    /// <summary>Whether the squad may walk home: nobody was lost, and no living enemy has noticed anything.</summary>
    internal bool StealthVictoryAllowed() => exfil is null
        || attackerSquad.members.Count == nAttackers && (tinyMap || !activeScenarios.Exists(scenario => IsOnAlert(scenario.squad)) && !activePatrols.Exists(patrol => IsOnAlert(patrol.squad)));

    private static bool IsOnAlert(Squad squad) => squad.members.Count > 0 && squad.isAlert;

    /// <summary>Calls the helicopter to a landing place neither too near nor too far; among equal ones to the one farthest from the guards.</summary>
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

    /// <summary>Stops the mission's rules once it is won or lost, and ends slow motion, so that nobody has to wait for the result.</summary>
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
