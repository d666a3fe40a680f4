namespace Game;

/// <summary>
/// A bot who flies an aircraft. He needs no path through the level: he heads straight for where he was sent, and attacks in runs that he
/// breaks off before he hits the ground.
/// </summary>
internal abstract class Pilot(AiActorController mind, Aircraft aircraft)
{
    /// <summary>What counts as ground for aircraft, besides water. This includes the few obstacles in a level that stop only aircraft.</summary>
    protected const int AIRCRAFT_HEIGHT_CHECK_RAY_LAYER_MASK = Masks.Level | 1 << Masks.UNTOUCHABLE_LAYER;
    /// <summary>Seconds of flight that the pilot looks ahead: a ridge may lie between him and the valley beyond it.</summary>
    protected const int HEIGHT_EXTRAPOLATION_TIME = 3;
    /// <summary>
    /// The distance in metres that the pilot keeps from other aircraft, and how many seconds before they come too close he notices it.
    /// </summary>
    private const float ROOM_BETWEEN = 25, NOTICES_BEFORE = 3;
    private const float LOOK_DOWN_RANGE = 999, GROUND_CHECK_RADIUS = 1, ROOM_ABOVE = 4;
    /// <summary>Height in metres above his path from which the pilot looks down for ground: from inside a hill he would not see it.</summary>
    private const float LOOK_AHEAD_FROM = 60;

    protected readonly AiActorController mind = mind;
    private TimedAction attackRunAction = new(4), attackRunCooldownAction = new(8);

    protected Vector3 Place => aircraft.Transform.Position;
    protected Vector3 Forward => aircraft.Transform.Forward;
    protected bool IsArmed => aircraft.seats[0].HasAnyMountedWeapons();
    protected bool Attacks => IsArmed && mind.HasSpottedTarget() && !attackRunAction.TrueDone();
    protected bool MayStartAttackRun => IsArmed && mind.HasSpottedTarget() && attackRunAction.TrueDone() && attackRunCooldownAction.TrueDone();
    /// <summary>Whether the aircraft waits for members of the squad. It does so only on the ground: whoever has fallen out on the way has to walk.</summary>
    protected bool ShouldWaitForPassengers => !aircraft.isAirborne && mind.squad is { } squad && squad.ShouldWaitForPassengers(aircraft);
    /// <summary>The player, if the pilot follows him and does not carry him; otherwise null.</summary>
    protected Actor? Followed => mind.squad is { shouldFollow: true } squad && squad.HasPlayerLeader() && !aircraft.playerIsInside ? squad.leader!.actor : null;
    /// <summary>The weapon that the pilot fires. He aims it with the whole aircraft.</summary>
    protected Weapon? Gun => aircraft.seats[0].activeWeapon;

    /// <summary>Called several times a second: decides whether to wait, and when to attack.</summary>
    public abstract void Think();

    /// <summary>Called in each frame. Returns yaw, throttle, roll and pitch, positive to the right and nose down.</summary>
    public abstract Vector4 HoldStick();

    /// <summary>
    /// Called when the pilot gets a target, even if it is the one that he had already. For a new one he breaks off his current attack.
    /// </summary>
    public virtual void TargetWasSet(bool isNew)
    {
        if (isNew)
            BreakOff();
    }

    public void BreakOff() => attackRunAction.Stop();

    protected void StartAttackRun(float seconds)
    {
        attackRunAction.StartLifetime(seconds);
        attackRunCooldownAction.Start();
    }

    /// <summary>
    /// The point at which the nose of the aircraft has to aim so that the gun hits, even a gun that is fixed at an angle.
    /// </summary>
    protected Vector3 AimPoint(Weapon gun)
    {
        var target = mind.target!;
        var muzzle = gun.CurrentMuzzle();
        var aside = muzzle.Forward - Forward * Vector3.Dot(muzzle.Forward, Forward);
        return target.CenterPosition() + gun.GetLead(mind.actor.Position(), target.Position(), target.Velocity())
            - aside * Vector3.Distance(muzzle.Position, target.CenterPosition());
    }

    /// <summary>
    /// The height of the highest ground or water below the aircraft, now and in the next seconds. Beyond the edge of the land the height of that
    /// edge counts, so that no pilot sinks below it and cannot come back.
    /// </summary>
    protected float GroundAhead()
    {
        var highest = WaterLevel.GetHeight();
        for (var time = 0; time <= HEIGHT_EXTRAPOLATION_TIME; time++)
        {
            var place = Place + aircraft.Velocity() * time;
            var down = new Ray(place + new Vector3(0, time == 0 ? ROOM_ABOVE : LOOK_AHEAD_FROM, 0), -Vector3.UnitY);
            if (Physics.SphereCast(down, GROUND_CHECK_RADIUS, out var ground, LOOK_DOWN_RANGE, AIRCRAFT_HEIGHT_CHECK_RAY_LAYER_MASK))
                highest = MathF.Max(highest, ground.Point.Y);
            else if (Terrain.Active is [var land, ..])
                highest = MathF.Max(highest, land.HeightAt(place));
        }
        return highest;
    }

    /// <summary>Another aircraft that the pilot is about to meet and has to avoid; null when there is none. The one he hunts does not count, nor one that comes from behind.</summary>
    protected Aircraft? InTheWay()
    {
        var own = aircraft.Velocity();
        foreach (var vehicle in ActorManager.instance.vehicles)
        {
            if (vehicle == aircraft || vehicle is not Aircraft { isAirborne: true, dead: false } other || mind.target is { IsAlive: true, seat: { IsAlive: true } seat } && seat.vehicle == other)
                continue;
            var way = other.Transform.Position - Place;
            var closing = own - other.Velocity();
            var time = Math.Clamp(Vector3.Dot(way, closing) / MathF.Max(closing.LengthSquared(), 1), 0, NOTICES_BEFORE);
            if (Vector3.Dot(way, own) > 0 && (way - closing * time).LengthSquared() < ROOM_BETWEEN * ROOM_BETWEEN)
                return other;
        }
        return null;
    }

    /// <summary>The compass direction from one place to another, in degrees.</summary>
    protected static float Heading(Vector3 root, Vector3 target) => MathF.Atan2(target.X - root.X, target.Z - root.Z) * Maths.RadiansToDegrees;
}
