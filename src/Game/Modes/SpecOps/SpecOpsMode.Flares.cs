namespace Game;

/// <summary>The alarm: flares over the squad, patrols that come to them, and the warnings of the squad's own lookout.</summary>
public sealed partial class SpecOpsMode
{
    private const float EYES_HIGHLIGHT_DURATION = 30, MAX_ATTRACT_RANGE_FLARE = 500, FORCE_ATTRACT_RANGE_FLARE = 200, FLARE_ATTRACT_PATROLS_DURATION = 3;
    private const float FLARE_INCREASE_VISIBILITY_RANGE = 100, FLARE_VISIBILITY_DISTANCE_MODIFIER = -300, FLARE_COOLDOWN = 120, HAND_HEIGHT = 0.3f, ALARM_MESSAGE_TIME = 4;

    public LateTemplate? flarePrefab;
    [State] public SceneObject? activeFlare;
    private TimedAction flareCooldown = new(FLARE_COOLDOWN);

    public bool FlareIsOnCooldown() => !flareCooldown.TrueDone();

    /// <summary>Tells the player that the alarm was raised, so that he need not guess whether he is still unseen.</summary>
    internal void TellOfAlarm(string chinese, string english)
    {
        if (!gameIsRunning || GameManager.HasWinner)
            return;
        OverlayUi.ShowOverlayText(GameManager.Localized(chinese, english), ALARM_MESSAGE_TIME, IsADdd: true);
        MusicCollider.ChangeBgm(MusicPlayer.Danger);
    }

    /// <summary>Makes a soldier fire a flare, unless the last one was fired a short while ago.</summary>
    /// <param name="spawn">The point that patrols go to when they see the flare; null if none should come.</param>
    public void FireFlare(Actor actor, SpawnPoint? spawn)
    {
        if (FlareIsOnCooldown())
            return;
        var position = actor.CenterPosition() + HAND_HEIGHT * Vector3.UnitY;
        activeFlare = flarePrefab!.Copy(null, position).GetInChildren<Rigidbody>()!.Object;
        GameManager.PlayReflectionSound(playerWeapon: false, isAuto: false, Weapon.ReflectionSound.Handgun, 1, position);
        flareCooldown.Start();
        MatchEvents.Raise(new FlareFired(actor));
        if (spawn)
            Run(AttractPatrol(position, spawn));
    }

    private IEnumerator<Wait> AttractPatrol(Vector3 position, SpawnPoint spawn)
    {
        yield return Wait.Seconds(FLARE_ATTRACT_PATROLS_DURATION);
        var near = activePatrols.Where(patrol => patrol.squad.members.Count > 0)
            .Select(patrol => (Patrol: patrol, Distance: (patrol.squad.leader!.actor.Position() - position).ToGround().Length()))
            .Where(seen => seen.Distance < MAX_ATTRACT_RANGE_FLARE).OrderBy(seen => seen.Distance).ToList();
        var coming = near.Where((seen, place) => place == 0 || seen.Distance < FORCE_ATTRACT_RANGE_FLARE).Select(seen => seen.Patrol).ToList();
        foreach (var patrol in coming)
        {
            EyesHighlightSquad(patrol.squad);
            patrol.InvestigateFlare(spawn);
        }
        if (attackingTeam != 0 || coming.Count == 0)
            yield break;
        if (coming.Count == 1)
            dialog.OnPatrolInvestigating(coming[0]);
        else
            dialog.OnMultiplePatrolsInvestigating();
    }

    public void OnIncomingPatrol(SpecOpsPatrol patrol)
    {
        if (attackingTeam != 0)
            return;
        dialog.OnIncomingPatrol(patrol);
        EyesHighlightSquad(patrol.squad);
    }

    public void OnEnemiesStartRoaming(SpecOpsScenario scenario)
    {
        if (attackingTeam != 0)
            return;
        dialog.OnEnemiesStartRoaming(scenario.spawn);
        EyesHighlightSquad(scenario.squad);
    }

    public void OnAssassinationTargetIdentified(Actor actor)
    {
        if (attackingTeam != 0)
            return;
        dialog.OnAssassinationTargetIdentified();
        actor.Highlight(EYES_HIGHLIGHT_DURATION);
    }

    /// <summary>Puts patrols on a route: one if it is for cars, several on foot that begin far apart.</summary>
    public void RegisterPatrol(PathfindingBox.Type type, List<Vector3> path)
    {
        if (type == PathfindingBox.Type.Car && !allowCarPatrol)
            return;
        var starts = new List<Vector3> { attackerSpawnPosition };
        for (var i = type == PathfindingBox.Type.Infantry ? nInfantryPatrols : 1; i > 0; i--)
        {
            var patrol = new SpecOpsPatrol(type, path, this, starts);
            starts.Add(patrol.squadSpawnPoint);
            Run(InitializePatrol(patrol));
        }
    }

    private IEnumerator<Wait> InitializePatrol(SpecOpsPatrol patrol)
    {
        yield return Wait.Frame;
        patrol.Spawn();
        activePatrols.Add(patrol);
        if (!allowedPatrolObjectives.Remove(patrol.type))
            yield break;
        patrol.InitializeObjective();
        activeObjectives.Add(patrol);
    }

    private static void EyesHighlightSquad(Squad squad)
    {
        foreach (var member in squad.members)
            member.actor.Highlight(EYES_HIGHLIGHT_DURATION);
    }
}
