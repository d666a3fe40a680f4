/*
 * Chooses between two attacks on the nearest living actor. OnFrame calls UpdateTurret only while
 * the saucer lives and no beam is on; it either starts the beam timers or turns the turret and
 * fires. While the beam timer runs, OnPhysicsStep pulls at actors and vehicles around the saucer
 * instead.
 */
namespace Game;

/// <summary>Lets the flying saucer attack those below it, with bursts of shots and with a beam that lifts them.</summary>
public sealed partial class Ufo
{
    private const float AIM_ROTATION_SPEED = 1000, TARGET_RANGE = 1000, AIM_TOLERANCE = 3, MIN_BURST_PAUSE = 1, MAX_BURST_PAUSE = 6;
    private const float TRACTOR_RANGE = 35, TRACTOR_START_RANGE = 20, TRACTOR_FORCE_ACTOR = 90, TRACTOR_FORCE_VEHICLE = 50, TRACTOR_DRAG_FORCE = 4;
    private const int MIN_BURST = 2, MAX_BURST = 6;

    private int burstNumber;
    private TimedAction cooldownAction = new(0.3f), burstCooldownAction = new(1.4f);

    private void UpdateTurret()
    {
        // A new burst is drawn only when the last one is spent and its pause is over. This comes
        // before the search for a target, so a burst can be ready when one appears.
        if (burstCooldownAction.TrueDone() && burstNumber == 0)
            burstNumber = Dice.Game.Range(MIN_BURST, MAX_BURST);
        if (GameManager.gameOver || !turret || NearestActor() is not { IsAlive: true } target)
            return;
        var way = target.CenterPosition() - turret.Position;
        // Both timers start together, 13 for the beam and 25 for the cooldown, so the turret has
        // at least 12 in between.
        if (tractorBeamCooldown.TrueDone() && way.ToGround().Length() < TRACTOR_START_RANGE)
        {
            tractorBeamAction.Start();
            tractorBeamCooldown.Start();
            return;
        }
        turret.Rotation = Maths.TurnTowards(turret.Rotation, Maths.Look(way), AIM_ROTATION_SPEED * Clock.FrameTime);
        // Takes away the part of the way that lies along the barrel, which leaves the distance by
        // which a straight shot would miss. A target 100 ahead and 2 to the side gives 2, within
        // the tolerance of 3. For a target behind, the maximum with 0 keeps the whole distance.
        var beside = way - turret.Forward * MathF.Max(Vector3.Dot(way, turret.Forward), 0);
        if (beside.Length() < AIM_TOLERANCE && cooldownAction.TrueDone() && burstNumber > 0)
            Fire();
    }

    private Actor? NearestActor()
    {
        // Starting at the range limit means that actors at 1000 or farther are never chosen, and
        // the result is null if nobody is nearer.
        var (nearest, distance) = ((Actor?)null, TARGET_RANGE);
        foreach (var actor in ActorManager.instance.actors)
            if (!actor.dead && Vector3.Distance(actor.Position(), Transform.Position) is var away && away < distance)
                (nearest, distance) = (actor, away);
        return nearest;
    }

    private void Fire()
    {
        cooldownAction.Start();
        if (projectilePrefab && muzzle)
            ProjectilePoolManager.InstantiateProjectile(projectilePrefab, muzzle.Position, muzzle.Rotation).StartTravelling();
        if (muzzleFlash)
            muzzleFlash.Play();
        if (fireSound)
            fireSound.Play();
        // The last shot of a burst sets a pause of random length, which UpdateTurret waits for
        // before it draws the next burst.
        if (--burstNumber == 0)
            burstCooldownAction.StartLifetime(Dice.Game.Range(MIN_BURST_PAUSE, MAX_BURST_PAUSE));
    }

    protected override void OnPhysicsStep()
    {
        if (!IsBeaming)
            return;
        foreach (var actor in ActorManager.instance.actors)
            if (IsBelow(actor.Position()))
                Lift(actor);
        foreach (var vehicle in ActorManager.instance.vehicles)
        {
            if (!IsBelow(vehicle.Transform.Position))
                continue;
            if (vehicle.Get<Rigidbody>() is not { IsAlive: true } body)
                break;
            Pull(body, TRACTOR_FORCE_VEHICLE);
        }
    }

    /// <summary>
    /// Height is ignored. The radius of 35 is wider than the 20 at which the beam starts, so a
    /// target is well inside at first.
    /// </summary>
    private bool IsBelow(Vector3 place) => (place - Transform.Position).ToGround().Length() < TRACTOR_RANGE;

    /// <summary>Lifts somebody up, unless he sits behind armour.</summary>
    private void Lift(Actor actor)
    {
        if (!actor.dead && !actor.fallenOver && !(actor.seat && actor.seat.enclosed))
            actor.FallOver();
        // Asked again after FallOver, so somebody who has just fallen can be pulled in the same
        // step. Dead bodies are lifted too.
        if (actor.dead || actor.fallenOver)
            Pull(actor.ragdoll.MainRigidbody(), TRACTOR_FORCE_ACTOR);
    }

    /// <summary>
    /// The pull is equally strong at any distance, and the drag grows with speed. Without other
    /// forces they balance at 90 / 4 = 22.5 for actors and 50 / 4 = 12.5 for vehicles.
    /// </summary>
    private void Pull(Rigidbody body, float force) =>
        body.AddForce((Transform.Position - body.Transform.Position).Normalized() * force - body.Velocity * TRACTOR_DRAG_FORCE, ForceMode.Acceleration);
}
