/*
 * Turns the call key into orders for the player's squad. Update starts a choice when the key goes
 * down, refreshes it through ShowChoice while it is held and hands over to IssueSquadPointOrder on
 * release. That method picks one of four outcomes: a target, an order point, a recruit or the
 * place the player looks at. The timer started with the key press separates a tap from a hold, and
 * the fire input decides between a target order and a point order.
 */
using static Game.KestinInput;
using static Game.SquadPointUi;

namespace Game;

/// <summary>
/// Lets the player lead his squad. Tapping the call key recruits a soldier or sends the squad somewhere; holding it lets the player choose an
/// order.
/// </summary>
internal sealed class SquadLeader(FpsActorController player)
{
    private const float MAX_CALL_DISTANCE = 60, CALL_MAX_OFFSET = 2, LOOKS_DOWN = -0.7f, ORDER_DISTANCE = 999999;
    private const int CALL_BLOCK_MASK = Masks.Level;

    private TimedAction squadKeyTapAction = new(0.2f);
    private SquadPointOrderBaseType pointOrderBaseType;
    private bool isChoosing, readyToIssueRegroupOrder;

    /// <summary>
    /// Read anew each time, because the player's squad can change or be null; the orders below have
    /// to cope with both.
    /// </summary>
    private Squad? squad => player.playerSquad;
    private static Transform? MainView => GameManager.GetMainCamera() is { IsAlive: true } camera ? camera.Transform : null;

    /// <summary>Reacts to the call key. Called in each frame.</summary>
    public void Update()
    {
        var targets = InputFireStare.isPressed;
        // The kind of order is fixed at this moment. If the fire input changes while the key is
        // held, the choice is cancelled further down rather than switched to the other kind.
        if (GetButtonDown(KeyBinds.Call) || InputCall.IsPressed)
            StartPointSquadOrder(targets ? SquadPointOrderBaseType.TargetOrder : SquadPointOrderBaseType.PointOrder);
        if (!isChoosing)
            return;
        if (GetButtonUp(KeyBinds.Call) || InputCall.Release)
        {
            isChoosing = false;
            IssueSquadPointOrder();
            SquadPointUi.Hide(true);
        }
        else if (!(GetButton(KeyBinds.Call) || InputCall.Held))
            LeaveChoice();      // the key was released while a screen was open
        else if (targets != (pointOrderBaseType == SquadPointOrderBaseType.TargetOrder))
            CancelPointSquadOrder();
        else
            ShowChoice();
    }

    private void ShowChoice()
    {
        // The choice appears only after 0.2 seconds, so a tap does not make it flash up.
        if (squadKeyTapAction.TrueDone())
        {
            SquadPointUi.Show(pointOrderBaseType);
            ShowWhoObeys();
        }
        // Kept in a field because ShowChoice does not run in the frame of the release, when
        // OrderWhereHeLooks needs the answer. A Y of −0.7 is about 44° below the horizon.
        readyToIssueRegroupOrder = MainView is { IsAlive: true } view && view.Forward.Y < LOOKS_DOWN;
        SetDefaultText(readyToIssueRegroupOrder ? GameManager.Localized("集合", "REGROUP") : GameManager.Localized("前往", "GO TO"));
    }

    private void StartPointSquadOrder(SquadPointOrderBaseType type)
    {
        squadKeyTapAction.Start();
        pointOrderBaseType = type;
        isChoosing = true;
    }

    private void CancelPointSquadOrder()
    {
        LeaveChoice();
        PlayCancelOrderUi();
    }

    public void LeaveChoice()
    {
        SquadPointUi.Hide(false);
        isChoosing = false;
    }

    private void IssueSquadPointOrder()
    {
        // The same test as in ShowChoice, so an order point counts only if the choice had time to
        // appear.
        var wasHeld = squadKeyTapAction.TrueDone();
        if (wasHeld)
            PlayCommitOrder();
        else
            PlayCommitOrderQuick();
        // The order of the cases matters. A hold without an order point goes on like a tap, and
        // CallToSquad does not only ask: it recruits the soldier, and its true result keeps the
        // squad from being sent away by the same key press.
        if (pointOrderBaseType == SquadPointOrderBaseType.TargetOrder)
            IssueTargetOrder(GetAttackTarget());
        else if (wasHeld && GetAimingAtPoint() is { IsAlive: true } point)
            IssuePointOrder(point);
        else if (CallToSquad())
            PlayCallAnimation();
        else
            OrderWhereHeLooks();
    }

    private void OrderWhereHeLooks()
    {
        if (readyToIssueRegroupOrder)
            SquadOrderRegroup();
        else
            IssueSquadRaycastOrder();
        ShowWhoObeys();
    }

    /// <summary>Shows who is in the player's squad. A player without a squad learns from it why nobody follows his order.</summary>
    private static void ShowWhoObeys()
    {
        if (IngameUi.instance)
            IngameUi.instance.squadSign!.Wake();
    }

    /// <summary>Orders the squad to attack an enemy. Without a squad, the player only points the enemy out to others.</summary>
    private void IssueTargetOrder(Actor? target)
    {
        // A squad with a single member counts as no squad here.
        if (squad is { members.Count: > 1 })
        {
            // The target may be null, which takes the squad's former target away.
            squad.attackTarget = target;
        }
        else if (target)
        {
            target.Highlight(4);
            target.MarkHighPriorityTarget(60);
        }
    }

    private void IssuePointOrder(SquadOrderPoint point)
    {
        // A point with its own action replaces all that follows, the animation included.
        if (point.OnIssue is { } own)
        {
            own();
            return;
        }
        var vehicle = point.GetInParents<Vehicle>();
        var spawnPoint = point.GetInParents<SpawnPoint>();
        // A case whose vehicle or spawn point is missing falls through to the default. An Attack
        // point without a spawn point thus does nothing, unless it belongs to a vehicle, which the
        // squad is then told to leave.
        switch (point.type)
        {
            case SquadOrderPoint.ObjectiveType.Enter when vehicle: SquadOrderEnterVehicle(vehicle); break;
            case SquadOrderPoint.ObjectiveType.Defend when spawnPoint: SquadOrderDefend(spawnPoint); break;
            case SquadOrderPoint.ObjectiveType.Attack when spawnPoint: SquadOrderAttack(spawnPoint); break;
            case SquadOrderPoint.ObjectiveType.Commandeer when vehicle: SquadOrderCommandeerVehicle(vehicle); break;
            default:
                if (vehicle)
                    SquadOrderExitVehicle(vehicle);
                break;
        }
        if (point.type is SquadOrderPoint.ObjectiveType.Enter or SquadOrderPoint.ObjectiveType.Defend or SquadOrderPoint.ObjectiveType.Attack)
            PlayDirectAnimation();
        else
            PlayCallAnimation();
    }

    public bool CallToSquad()
    {
        var soldier = SoldierToCall(MAX_CALL_DISTANCE);
        // The squad cannot be null here, because SoldierToCall finds nobody without one.
        if (soldier)
            soldier.controller.ChangeToSquad(squad!);
        return soldier;
    }

    /// <summary>
    /// The soldier whom the call key would recruit: the nearest one of the player's side that he looks at and who is not in his squad yet.
    /// </summary>
    public Actor? SoldierToCall(float range)
    {
        if (squad is null || MainView is not { IsAlive: true } view)
            return null;
        var (eyes, ahead) = (view.Position, view.Forward);
        var (nearest, best) = (default(Actor), range);
        foreach (var soldier in ActorManager.AliveActorsOnTeam(player.actor.team))
        {
            if (soldier.controller is not AiActorController bot || bot.GetSquad() == squad || !bot.modifier.canJoinPlayerSquad)
                continue;
            var center = soldier.CenterPosition();
            // How far along the line of sight the soldier is; eyes + ahead * t is the point of
            // that line nearest to him.
            var t = Vector3.Dot(center - eyes, ahead);
            // The allowed offset is the same at any distance: a soldier 30 metres ahead and 1.5 to
            // the side is accepted, one 2.5 to the side is not. Since best shrinks with each find,
            // only a nearer soldier can replace it, and the lower limit leaves out those behind
            // the player. The line is cast last, only for those who pass the rest.
            if (t > 0.5f && t < best && Vector3.Distance(eyes + ahead * t, center) < CALL_MAX_OFFSET && !Physics.Linecast(eyes, center, CALL_BLOCK_MASK))
                (nearest, best) = (soldier, t);
        }
        return nearest;
    }

    private void IssueSquadRaycastOrder()
    {
        if (MainView is not { IsAlive: true } view)
            return;
        var ray = new Ray(view.Position, view.Forward);
        var hasGround = Physics.Raycast(ray, out var ground, ORDER_DISTANCE, CALL_BLOCK_MASK);
        var hasWater = WaterLevel.Raycast(ray, out var surface, ORDER_DISTANCE);
        if (!hasGround && !hasWater)
            return;
        // Takes whichever is hit first: with ground at 80 metres and water at 50, the squad goes
        // to the water's surface. Without ground there must be water, as the check above has made
        // sure.
        var goal = !hasGround || hasWater && Vector3.Distance(surface, ray.Origin) < ground.Distance ? surface : ground.Point;
        PlayDirectAnimation();
        SquadOrderGoto(goal);
    }

    public void SquadOrderGoto(Vector3 point) => Send(point, StrategyUi.MarkerType.Goto);
    public void SquadOrderAttack(SpawnPoint point) => Send(point.Transform.Position, StrategyUi.MarkerType.Attack);
    public void SquadOrderDefend(SpawnPoint point) => Send(point.Transform.Position, StrategyUi.MarkerType.Defend);

    /// <summary>
    /// Going, attacking and defending differ only in the marker; the squad gets the same order to
    /// move. The marker is set even without a squad.
    /// </summary>
    private void Send(Vector3 point, StrategyUi.MarkerType marker)
    {
        squad?.Ungroup();
        squad?.PlayerOrderMoveTo(point);
        StrategyUi.SetSquadOrderMarker(point, marker);
    }

    public void SquadOrderRegroup()
    {
        squad?.Regroup();
        PlayCallAnimation();
    }

    public void SquadOrderEnterVehicle(Vehicle vehicle)
    {
        // The squad takes the vehicle over only if it accepted the order to enter.
        if (squad is not null && squad.PlayerOrderEnterVehicle(vehicle))
            squad.PlayerSquadTakeOverSquadVehicle(vehicle);
    }

    private void SquadOrderCommandeerVehicle(Vehicle vehicle)
    {
        // A vehicle that no squad claims is simply entered. A claimed one changes hands only if it
        // allows this; otherwise nothing happens.
        if (vehicle.claimingSquad is null)
            SquadOrderEnterVehicle(vehicle);
        else if (vehicle.canBeTakenOverByPlayerSquad && squad is not null)
            vehicle.CommandeerBySquad(squad);
    }

    private void SquadOrderExitVehicle(Vehicle vehicle) => squad?.PlayerOrderExitVehicle(vehicle);

    /// <summary>
    /// This class is no component, so its routines run on the player.
    /// </summary>
    private void PlayCallAnimation() => player.Run(Signal("call"));
    private void PlayDirectAnimation() => player.Run(Signal("direct"));

    private IEnumerator<Wait> Signal(string trigger)
    {
        if (player.actor.activeWeapon is not { IsAlive: true } weapon || !weapon.HasActiveAnimator())
            yield break;
        weapon.animator!.SetTrigger(trigger);
        // Gives the animator time to react. Clearing the trigger afterwards keeps an unused one
        // from playing the gesture much later.
        yield return Wait.Seconds(0.2f);
        // The animator may be gone after the wait, so it is checked again.
        if (weapon.animator)
            weapon.animator.ResetTrigger(trigger);
    }
}
