namespace Game;

/// <summary>
/// Knives, axes and the like. A moment after the trigger is pulled, a sphere sweeps ahead of the soldier and strikes the nearest enemy that
/// it meets; if there is none, the nearest friend, but only if it is the player who swings; otherwise something that can be pushed.
/// </summary>
[UsedAgain, ForAuthors("Weapons and shots")]
public class MeleeWeapon : Weapon
{
    private const int HIT_MASK = Masks.Bodies | 1 << Vehicle.LAYER | 1 << Hitbox.SEATED_LAYER;

    private static readonly RayHit[] hitResults = new RayHit[64];

    /// <summary>The radius of the sphere that sweeps ahead, and how far it goes, in metres.</summary>
    public float radius = 0.4f, range = 2;
    /// <summary>Seconds from the trigger to the blow.</summary>
    public float swingTime = 0.15f;
    /// <summary>Health and balance that a blow takes, and how hard it pushes.</summary>
    public float damage = 55, balanceDamage = 150, force = 100;
    public AudioClip? hitSound;

    protected readonly record struct RaycastHitHitbox(RayHit hitInfo, Hitbox? hitbox)
    {
        public static readonly RaycastHitHitbox None = new(new RayHit { Distance = float.MaxValue }, null);
        public bool IsValid => hitInfo.Distance < float.MaxValue;
        public RaycastHitHitbox Closest(in RaycastHitHitbox other) => hitInfo.Distance < other.hitInfo.Distance ? this : other;
    }

    public override bool IsMeleeWeapon() => true;
    public override Transform CurrentMuzzle() => Transform;
    /// <summary>Sets no range in which the weapon endangers friends, since a blow has no blast.</summary>
    protected override void SetupTeammateDangerRange(Projectile? projectile) => teammateDangerRange = -1;

    public override bool Shoot(Vector3 direction, bool useMuzzleDirection)
    {
        if (!base.Shoot(direction, useMuzzleDirection))
            return false;
        Run(Swing());
        return true;
    }

    private IEnumerator<Wait> Swing()
    {
        if (user)
            user.EmoteSwing();
        yield return Wait.Seconds(swingTime);
        if (user)
            ShootMeleeRay();
    }

    protected virtual void ShootMeleeRay()
    {
        var facing = user!.controller.FacingDirection();
        var couldBeHit = user.DisableHitboxColliders();
        try
        {
            SphereCast(new Ray(Transform.Position - 2 * radius * facing, facing.Normalized()), 2 * radius + range, out var wall, out var enemy, out var ally, out var vehicle);
            var obstacle = MathF.Min(wall.hitInfo.Distance, vehicle.hitInfo.Distance);
            if (enemy.IsValid && enemy.hitInfo.Distance < obstacle)
                DamageHitbox(facing, enemy);
            else if (ally.IsValid && ally.hitInfo.Distance < obstacle)
            {
                if (UserIsPlayer())
                    DamageHitbox(facing, ally);
            }
            else if (vehicle.IsValid)
                HitVehicle(facing, vehicle.hitInfo);
            else if (wall.IsValid)
                HitRigidbody(facing, wall.hitInfo);
        }
        finally
        {
            if (couldBeHit && user)
                user.EnableHitboxColliders();
        }
    }

    protected virtual void HitVehicle(Vector3 direction, RayHit hit) => HitRigidbody(direction, hit);

    protected void HitRigidbody(Vector3 direction, in RayHit hit)
    {
        if (hit.Body is { IsAlive: true, IsKinematic: false } body)
            body.AddForceAtPosition(direction * force, hit.Point, ForceMode.Impulse);
    }

    protected void PlaySound(AudioClip? clip)
    {
        if (Get<AudioSource>() is { IsAlive: true } voice)
            voice.PlayOneShot(clip);
    }

    private void DamageHitbox(Vector3 direction, in RaycastHitHitbox struck)
    {
        PlaySound(hitSound);
        var hurt = struck.hitbox!.parent!.Damage(user, new(damage, balanceDamage, struck.hitInfo.Point, direction, direction * force));
        if (hurt && UserIsPlayer())
            MatchEvents.Raise(new PlayerScoredHit());
        HitRigidbody(direction, struck.hitInfo);
    }

    /// <summary>Sweeps a sphere ahead, and finds the nearest thing of each kind that it meets.</summary>
    private void SphereCast(Ray ray, float length, out RaycastHitHitbox wall, out RaycastHitHitbox enemy, out RaycastHitHitbox ally, out RaycastHitHitbox vehicle)
    {
        wall = enemy = ally = vehicle = RaycastHitHitbox.None;
        var count = Physics.SphereCastAll(ray, radius, hitResults, length, HIT_MASK);
        for (var i = 0; i < count; i++)
        {
            var hit = hitResults[i];
            if (Physics.Linecast(Transform.Position, hit.Point, Masks.Level))
                continue;       // it is behind a wall
            var layer = hit.Object.Layer;
            if (Hitbox.IsHitboxLayer(layer))
            {
                if (hit.Collider.Get<Hitbox>() is not { IsAlive: true, parent: { IsAlive: true } owner } hitbox || owner == user)
                    continue;
                var found = new RaycastHitHitbox(hit, hitbox);
                if (owner.team == user!.team)
                    ally = found.Closest(ally);
                else
                    enemy = found.Closest(enemy);
            }
            else if (layer == Vehicle.LAYER)
                vehicle = new RaycastHitHitbox(hit, null).Closest(vehicle);
            else if (layer != LAYER_FIRST_PERSON)
                wall = new RaycastHitHitbox(hit, null).Closest(wall);
        }
        Array.Clear(hitResults, 0, count);
    }
}
