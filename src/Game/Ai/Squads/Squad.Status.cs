namespace Game;

/// <summary>Keeps track of the squad's situation: whether it fights, stays together or needs something. Updated several times a second.</summary>
public sealed partial class Squad
{
    private const float DRAG_DISTANCE = 6, GROUPED_UP_DISTANCE = 7, ATTACK_CLOSE_TO_FLAG_DISTANCE = 40, NO_ENEMY_POINT_DISTANCE = 9999;
    private const float TEMPORARY_COVER_ALLOWED_TIME = 16, TEMPORARY_COVER_ALLOWED_TIME_ATTACK_CLOSE_TO_FLAG = 6, HEALTH_TO_HEAL = 80;

    /// <summary>An enemy whom the squad may always fight, even if it should hold its fire otherwise; null when there is none.</summary>
    public Actor? attackTarget;
    public EngagementType engagement;
    public bool isAlert = true;
    /// <summary>Metres from the leader to his followers on average, and to the nearest spawn point of the enemy.</summary>
    [State] public float meanFollowerDistance, closestEnemySpawnPointDistance = NO_ENEMY_POINT_DISTANCE;
    [State] public bool groupedUp, anyMemberIsInTemporaryCover;
    /// <summary>
    /// A point that trails behind the leader as if he dragged it on a rope. The direction from this point to him is the formation's heading.
    /// </summary>
    [State] public Vector3 draggedPosition;
    private TimedAction isInCombatAction = new(10), takingTemporaryCoverAction = new(TEMPORARY_COVER_ALLOWED_TIME), temporaryCoverCooldownAction = new(12);
    private TimedAction resupplyThrownAction = new(30), medipackThrownAction = new(30);

    public void Update()
    {
        if (attackTarget && attackTarget.dead)
            attackTarget = null;
        NoticeFighting();
        PaceTemporaryCover();
        if (!HasPlayerLeader())
        {
            if (order is null && allowRequestNewOrders)
                RequestNewOrder();
            else if (Ready())
                UpdateOrders();
            if (!disbanded && HasSquadVehicle())
                UpdateVehicleStatus(squadVehicle!);
        }
        else
        {
            LookAfterPlayersVehicle();
        }
        if (disbanded)
            return;
        MeasureWays();
    }

    private void NoticeFighting()
    {
        var fights = anyMemberIsInTemporaryCover = false;
        foreach (var bot in aiMembers)
        {
            fights |= bot.IsTakingFire() || bot.JustFired();
            if (!bot.IsInTemporaryCover())
                continue;
            anyMemberIsInTemporaryCover = true;
            break;
        }
        if (fights)
            isInCombatAction.Start();
    }

    /// <summary>Keeps the squad from staying in cover for ever: after a while all members leave it, and may take cover again only later.</summary>
    private void PaceTemporaryCover()
    {
        if (!anyMemberIsInTemporaryCover)
        {
            var isClose = order is { type: Order.OrderType.Attack, target: { IsAlive: true } target }
                && Vector3.Distance(leader!.actor.Position(), target.Transform.Position) < target.GetCaptureRange() + ATTACK_CLOSE_TO_FLAG_DISTANCE;
            takingTemporaryCoverAction.StartLifetime(isClose ? TEMPORARY_COVER_ALLOWED_TIME_ATTACK_CLOSE_TO_FLAG : TEMPORARY_COVER_ALLOWED_TIME);
        }
        if (takingTemporaryCoverAction.TrueDone() && temporaryCoverCooldownAction.TrueDone())
            temporaryCoverCooldownAction.Start();
    }

    private void MeasureWays()
    {
        var head = leader!.actor.Position();
        closestEnemySpawnPointDistance = NO_ENEMY_POINT_DISTANCE;
        foreach (var point in ActorManager.instance.spawnPoints)
            if (point.owner == 1 - team)
                closestEnemySpawnPointDistance = MathF.Min(closestEnemySpawnPointDistance, (point.Transform.Position - head).ToGround().Length());

        groupedUp = false;
        if (members.Count > 1)
        {
            var (sum, center, near) = (0f, Vector3.Zero, 0);
            foreach (var member in members)
            {
                sum += Vector3.Distance(member.actor.Position(), head);
                center += member.actor.Position() / members.Count;
            }
            foreach (var member in members)
                if (Vector3.Distance(member.actor.Position(), center) < GROUPED_UP_DISTANCE)
                    near++;
            (meanFollowerDistance, groupedUp) = (sum / (members.Count - 1), near > 1);
        }

        var rope = (draggedPosition - head).ToGround();
        draggedPosition = head + (rope.Length() > DRAG_DISTANCE ? rope.Normalized() * DRAG_DISTANCE : rope);
    }

    public bool MayEngageTarget(Actor target) => target == attackTarget || engagement switch
    {
        EngagementType.None => false,
        EngagementType.OnlyAlerted => target.controller is not AiActorController { IsAlive: true } bot || bot.isAlert && !bot.slowTargetDetection,
        _ => true,
    };

    public void SetAlert(bool applyToMembers)
    {
        isAlert = true;
        if (applyToMembers)
            foreach (var bot in aiMembers)
                bot.SetAlert();
    }

    public void SetNotAlert(bool applyToMembers, bool limitSpeed)
    {
        isAlert = false;
        if (applyToMembers)
            foreach (var bot in aiMembers)
                bot.SetNotAlert(limitSpeed);
    }

    /// <summary>The enemy of the first member who fights somebody; null when nobody does.</summary>
    public Actor? GetTarget()
    {
        foreach (var member in members)
            if (member.HasSpottedTarget() && member.GetTarget() is { IsAlive: true } target && target.team != team)
                return target;
        return null;
    }

    public bool IsTakingFire() => AnyMember(static member => member.IsTakingFire());
    public bool MemberNeedsResupply() => AnyMember(static member => member.actor.needsResupply);
    public bool MemberNeedsHealth() => AnyMember(static member => member.actor.health < HEALTH_TO_HEAL);
    public bool HasRepairTool() => AnyMember(static member => member.actor.hasRepairTool);
    public bool AnyMemberHasSpottedTarget() => aiMembers.Exists(static bot => bot.HasSpottedTarget());
    public bool NoAiMemberHasPath() => !aiMembers.Exists(static bot => bot.HasPath());
    public bool IsInCombat() => !isInCombatAction.TrueDone();
    public bool IsGroupedUp() => groupedUp;
    public bool AllowTakeTemporaryCover() => !leader!.actor.parachuteDeployed && temporaryCoverCooldownAction.TrueDone();

    /// <summary>Called when a member has thrown a box of ammunition: for half a minute nobody else in the squad throws one.</summary>
    public void OnResupplyThrown() => resupplyThrownAction.Start();
    public void OnMedipackThrown() => medipackThrownAction.Start();
    public bool ResupplyCoolingDown() => !resupplyThrownAction.TrueDone();
    public bool MedipackCoolingDown() => !medipackThrownAction.TrueDone();

    private bool AnyMember(Predicate<ActorController> fits) => members.Exists(fits);
}
