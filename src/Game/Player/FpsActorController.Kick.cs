/*
 * Runs a kick as a timed sequence: Kick starts the timers, animation and sound, jolts the camera,
 * and a quarter of a second later HitWithBoot looks for what the boot meets. While kickAction
 * lasts, OnLateFrame shows the leg that SetupKick found. Kick doesn't ask CanKick itself, so that
 * has to be checked before it is started.
 */
namespace Game;

/// <summary>The player's kick: it opens doors and hurts people.</summary>
public sealed partial class FpsActorController
{
    private const float KICK_RADIUS = 0.6f, KICK_RANGE = 2.4f, KICK_DAMAGE = 30, KICK_BALANCE_DAMAGE = 120, KICK_FORCE = 300;
    private const int KICK_MASK = Masks.LevelAndVehicles | Masks.Bodies | 1 << Hitbox.SEATED_LAYER | 1 << KickActivator.LAYER;

    public SimpleClipPlayer? kickAnimation;
    public AudioSource? kickSound;
    public AudioClip? kickHitSound;
    private Renderer? kickRenderer;
    private Predicate<Collider>? isOwnBody;
    /// <summary>
    /// The leg shows for 0.7 s, but the next kick has to wait for the full second.
    /// </summary>
    private TimedAction kickAction = new(0.7f), kickCooldownAction = new(1);

    public bool IsKicking() => !kickAction.TrueDone();

    private bool CanKick() => kickCooldownAction.TrueDone() && !actor.IsSeated() && !actor.IsSwimming() && !IsReloading() && actor.stance != Actor.Stance.Prone;

    private void SetupKick()
    {
        if (kickAnimation)
            kickRenderer = kickAnimation.GetInChildren<Renderer>(includeInactive: true);
    }

    private IEnumerator<Wait> Kick()
    {
        kickCooldownAction.Start();
        kickAction.Start();
        if (kickRenderer is SkinnedRenderer { IsAlive: true } leg)
            Wear(leg, ActorManager.SkinOf(actor.team)?.kickLegSkin);
        if (kickAnimation)
            kickAnimation.Play();
        if (kickSound)
            kickSound.Play();
        if (actor.activeWeapon is { IsAlive: true } weapon && weapon.HasActiveAnimator())
            weapon.animator!.SetTrigger("kick");
        fpParent.KickCamera(new Vector3(3, 0, 0));
        yield return Wait.Seconds(0.15f);
        fpParent.KickCamera(new Vector3(-8, 0, 0));
        yield return Wait.Seconds(0.1f);
        // The player may have died, fallen or taken a seat during the 0.25 s since the kick began.
        if (!actor.fallenOver && !actor.dead && !actor.IsSeated())
            HitWithBoot();
    }

    private void HitWithBoot()
    {
        var way = fpCamera.Transform.Forward;
        // Colliders below the player's own transform are skipped, since the cast starts at his
        // eyes, within his own body. The predicate is created once and kept.
        isOwnBody ??= collider => collider.Transform.IsBelow(Transform);
        if (!Physics.SphereCast(new Ray(fpCamera.Transform.Position, way), KICK_RADIUS, out var hit, KICK_RANGE, KICK_MASK, isOwnBody))
            return;
        if (kickSound)
            kickSound.PlayOneShot(kickHitSound);
        if (hit.Collider.Object.Layer == KickActivator.LAYER && hit.Collider.GetInParents<KickActivator>() is { IsAlive: true } kicked)
            kicked.Trigger();
        // Stays null for walls, doors and loose objects. A hitbox whose parent isn't an Actor
        // leaves only the victim null and can still take damage below.
        var part = Hitbox.IsHitboxLayer(hit.Collider.Object.Layer) ? hit.Collider.Get<Hitbox>() : null;
        var victim = part ? part.parent as Actor : null;
        // Whatever has no hitbox, and the bodies of the dead, get a push instead of damage; a dead
        // soldier may also drop ammunition.
        if (!part || victim is { IsAlive: true, dead: true })
        {
            if (hit.Body is { IsAlive: true } body)
                body.AddForceAtPosition(way * KICK_FORCE, hit.Point, ForceMode.Impulse);
            if (victim && victim.CanSpawnAmmoReserve())
                ActorManager.SpawnAmmoReserveOnActor(victim);
            return;
        }
        if (part.parent is { IsAlive: true } hurt && hurt != actor)
            hurt.Damage(actor, new(KICK_DAMAGE, KICK_BALANCE_DAMAGE, hit.Point, way, way * KICK_FORCE));
    }
}
