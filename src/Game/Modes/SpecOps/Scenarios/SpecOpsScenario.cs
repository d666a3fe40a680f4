namespace Game;

/// <summary>
/// A guarded place with a task. Its guards walk about calmly until they notice something; then they hold the place, call for help with a
/// flare, and at last search for the attackers.
/// </summary>
public abstract class SpecOpsScenario : SpecOpsObjective
{
    public const int ACTOR_COUNT_EASY = 3, ACTOR_COUNT_NORMAL = 4, ACTOR_COUNT_HARD = 6, ACTOR_COUNT_ADDITIONAL = 2;
    private const float MARK_HEIGHT = 10;

    /// <summary>The guards, in the order in which they came.</summary>
    public readonly List<Actor> actors = [];
    public Squad squad = null!;
    public SpawnPoint spawn = null!;
    /// <summary>Whether the squad has reported these guards.</summary>
    public bool defenderSpottedByAttackers;
    private TimedAction allowRoamDelayAction = new(30), prepareFireFlareAction = new(10);
    private bool allDefendersAreDead, squadIsAlert;

    /// <summary>Sets up the task at its place. Throws if the place is not suitable, and must then leave nothing of the task behind.</summary>
    public virtual void Initialize(SpecOpsMode mode, SpawnPoint point)
    {
        (specOps, spawn) = (mode, point);
        var count = Options.GetDropdown(OptionDropdown.Id.Difficulty) switch { 1 => ACTOR_COUNT_NORMAL, 2 => ACTOR_COUNT_HARD, _ => ACTOR_COUNT_EASY };
        SpawnActors(point, mode.defendingTeam, count + Dice.Game.Range(0, ACTOR_COUNT_ADDITIONAL));
    }

    /// <summary>Whether the attackers have done something that no guard can miss.</summary>
    public virtual bool DetectionTest() => false;

    /// <summary>Lets a squad without a player do what is left of the task when the guards are dead.</summary>
    internal virtual void Finish(Squad squad) { }

    public virtual void OnAllDefendersDead() => specOps.dialog.PlayAreaClearDialog(spawn);

    public override bool CompleteObjective()
    {
        if (!base.CompleteObjective())
            return false;
        allowRoamDelayAction.Start();
        return true;
    }

    public override void Update()
    {
        base.Update();
        if (!squadIsAlert && squad.isAlert)
        {
            MakeAlert();
            squadIsAlert = true;
            var place = GameModeBase.PlaceName(spawn.shortName);
            if (squad.members.Count > 0 && !squad.allowRequestNewOrders)
                specOps.TellOfAlarm($"{place}拉响了警报！", $"The alarm is raised at {place}!");
        }
        if (squad.members.Count == 0)
        {
            if (!allDefendersAreDead)
                OnAllDefendersDead();
            allDefendersAreDead = true;
            return;
        }
        if (!squad.isAlert)
        {
            prepareFireFlareAction.Start();
            if (DetectionTest())
                squad.SetAlert(applyToMembers: true);
        }
        else if (prepareFireFlareAction.TrueDone() && !specOps.FlareIsOnCooldown() && squad.AnyMemberHasSpottedTarget())
        {
            FireFlare();
        }
        if (!squad.allowRequestNewOrders && objective is { IsAlive: true } entry && (entry.isCompleted || entry.isFailed) && allowRoamDelayAction.TrueDone())
            Roam();
    }

    protected Vector3 SpawnPointObjectivePosition() => spawn.Transform.Position + MARK_HEIGHT * Vector3.UnitY;

    private void SpawnActors(SpawnPoint point, int team, int count)
    {
        var marks = FreeMarks(point);
        for (var i = 0; i < count; i++)
        {
            var actor = ActorManager.CreateAIActor(team);
            actors.Add(actor);
            actor.SpawnAt(marks.Count > 0 ? marks[i % marks.Count] : point.RandomSpawnPointPosition(), Quaternion.Identity);
            var mind = (AiActorController)actor.controller;
            mind.modifier.maxDetectionDistance = SpecOpsMode.IsNight ? SpecOpsMode.DETECTION_DISTANCE_NIGHT : SpecOpsMode.DETECTION_DISTANCE_DAY;
            mind.ActivateSlowTargetDetection(SpecOpsMode.IsNight ? SpecOpsMode.DETECTION_RATE_NIGHT : SpecOpsMode.DETECTION_RATE_DAY);
        }
        squad = new Squad(actors, point, new Order(Order.OrderType.PatrolBase, point, point, enabled: true)) { allowRequestNewOrders = false };
        squad.SetNotAlert(applyToMembers: true, limitSpeed: true);
    }

    /// <summary>
    /// The places at a point where guards can appear, in random order. Each guard gets a different one, so that no two stand inside each
    /// other.
    /// </summary>
    private static List<Vector3> FreeMarks(SpawnPoint point)
    {
        var marks = point.spawnpointContainer ? point.spawnpointContainer.Children.Select(mark => mark.Position).ToList() : [];
        SpecOpsMode.Shuffle(marks);
        return marks;
    }

    private void MakeAlert()
    {
        foreach (var mind in squad.aiMembers)
        {
            mind.modifier.maxDetectionDistance = SpecOpsMode.ALERT_DETECTION_DISTANCE;
            mind.DeactivateSlowTargetDetection();
        }
        squad.SetAlert(applyToMembers: true);
        if (squad.order is { type: Order.OrderType.PatrolBase })
            squad.AssignOrder(new Order(Order.OrderType.Defend, spawn, spawn, enabled: true));
    }

    /// <summary>Makes a guard fire a flare: one who is not fighting and stands under the open sky.</summary>
    private void FireFlare()
    {
        foreach (var mind in squad.aiMembers)
            if (!mind.HasSpottedTarget() && !Physics.Raycast(mind.actor.CenterPosition(), Vector3.UnitY, out _, mask: Masks.Ground))
            {
                specOps.FireFlare(mind.actor, spawn);
                return;
            }
    }

    /// <summary>Makes the guards search for the attackers, because there is nothing left to guard.</summary>
    private void Roam()
    {
        squad.allowRequestNewOrders = true;
        MakeAlert();
        foreach (var mind in squad.aiMembers)
            mind.modifier.canSprint = false;
        squad.RequestNewOrder();
        specOps.OnEnemiesStartRoaming(this);
    }
}
