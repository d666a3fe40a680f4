namespace Game;

/// <summary>
/// The mind of a bot. About five times a second it takes one step in each of its routines (orders, target, weapon, pursuit, watch); what they decide
/// moves, turns and aims the soldier in every frame. This part begins and ends his lives; each other concern has a part of its own.
/// </summary>
[Order(FrameOrder.Minds)]
public sealed partial class AiActorController : ActorController
{
    private const float SELECT_NON_FRONTLINE_SPAWN_CHANCE = 0.3f;

    public Modifier modifier = new();
    /// <summary>The kind of weapon that the bot wants to carry in his next life.</summary>
    public LoadoutPickStrategy loadoutStrategy = new();
    public Transform? eyeTransform, weaponParent;
    /// <summary>Seconds that are added to the game's clock in the formula by which the bot's aim sways, so that no two bots sway alike.</summary>
    private float randomTimeOffset;

    internal readonly Walking walking;
    internal readonly Wayfinding wayfinding;
    internal readonly Watching watching;
    internal readonly Targeting targeting;
    internal readonly WeaponChoice choice;
    internal readonly Shooting shooting;
    internal readonly ThrowingSmoke smoke;
    internal readonly Hiding hiding;
    private readonly Boarding boarding;
    internal readonly Driving driving;
    internal readonly Passing passing;
    private readonly FiringDistance firingDistance;
    private readonly Steering wheel;

    public AiActorController()
    {
        walking = new Walking(this);
        wayfinding = new Wayfinding(this, walking);
        watching = new Watching(this);
        targeting = new Targeting(this);
        choice = new WeaponChoice(this);
        shooting = new Shooting(this);
        smoke = new ThrowingSmoke(this);
        hiding = new Hiding(this);
        boarding = new Boarding(this);
        driving = new Driving(this);
        passing = new Passing(this);
        firingDistance = new FiringDistance(this);
        wheel = new Steering(this, driving, firingDistance);
    }

    protected override void OnCreated()
    {
        wayfinding.Begin();
        randomTimeOffset = Dice.Game.Range(0f, 10f);
        if (GameManager.instance && GameManager.instance.isZombieMode)
            modifier.alwaysChargeTarget = modifier.ignoreFovCheck = true;
    }

    public override void SpawnAt(Vector3 position, Quaternion rotation)
    {
        wayfinding.Forget();
        walking.Forget();
        watching.Forget();
        targeting.Forget();
        smoke.Forget();
        hiding.Forget();
        driving.Forget();
        PutDownStick();
        freezeFacingDirection = isSquadLeader = cachedIsFollowing = isInCqcZone = isFleeing = shooting.fire = isSprinting = false;
        targetVehicle = null;
        heldStance = null;
        allowAlwaysSprintAction.Stop();
        movementSpeed = lean = 0;
        lookRotation = rotation;
        targetLookDirection = facingDirectionVector = Vector3.Transform(Vector3.UnitZ, rotation);
        StartAiCoroutines();
    }

    public override void Die(Actor? killer)
    {
        ReleaseDefaultMovementOverride();           // in his next life nobody commands him
        LeaveCover();
        LeaveVehicle(isMovementOverride: false);    // this also frees the seat that was kept for him
        CancelAlertSquad();
        CancelPath();
        squad?.DropMember(this);
        squad = null;
        shooting.fire = false;
        StopRoutines();
        CancelAll();
        drive = null;
    }

    protected override void OnFrame()
    {
        if (actor.dead)
            return;
        cachedIsFollowing = IsFollowing();
        isInCqcZone = CoverManager.IsInCqcCell(actor.Position());
        UpdateAlarm();
        if (isAlert && !actor.seat)
            walking.UpdateInfantryMovement();
        UpdateMovementSpeed();
        walking.UpdateLadder();
        wayfinding.LeaveWater();
        DiveFromDanger();
        watching.UpdateFocus();
        walking.GlideToNextWaypoint();
        GiveWay();
        if (actor.seat)
            HoldWheel();
        ActorManager.LookWithOthers(this);
    }

    /// <summary>Chooses weapons for the bot's task, and now and then a piece of gear of another kind.</summary>
    public override WeaponManager.LoadoutSet GetLoadout()
    {
        var loadout = new WeaponManager.LoadoutSet
        {
            primary = WeaponManager.GetAiWeaponPrimary(loadoutStrategy, actor.team),
            secondary = WeaponManager.GetAiWeaponSecondary(loadoutStrategy, actor.team),
            gear1 = WeaponManager.GetAiWeaponSmallGear(loadoutStrategy, actor.team),
        };
        var isSpecial = loadoutStrategy.type != WeaponManager.WeaponEntry.LoadoutType.Normal;
        var other = isSpecial && loadout.gear1?.type == loadoutStrategy.type ? WeaponManager.WeaponEntry.LoadoutType.Normal
            : !isSpecial && Dice.Game.Chance(0.2f) ? WeaponManager.WeaponEntry.LoadoutType.AntiArmor : loadoutStrategy.type;
        loadout.gear2 = WeaponManager.GetAiWeaponAllGear(new(other, WeaponManager.WeaponEntry.Distance.Any), actor.team);
        return loadout;
    }

    /// <summary>Where the bot comes back to life: mostly where the enemy is near.</summary>
    public override SpawnPoint? SelectedSpawnPoint() => Dice.Game.Chance(SELECT_NON_FRONTLINE_SPAWN_CHANCE)
        ? ActorManager.RandomSpawnPointForTeam(actor.team) : ActorManager.RandomFrontlineSpawnPointForTeam(actor.team);
}
