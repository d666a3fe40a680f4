/*
 * Predicts where the weapon's projectile would land and turns towards that place. FindTarget
 * combines the carrier's velocity, the muzzle direction and a filtered height into a fall time,
 * and from it a point in the world. While a locked player aims, OnFrame leaves that point alone
 * and only renews the rotation.
 */
namespace Game;

/// <summary>A camera that looks at the place where a bomb would fall if it were dropped now.</summary>
public sealed class BombCamera : Component
{
    private const float RAY_MAX_DISTANCE = 1000;
    private const int RAY_MASK = Masks.Level;

    public Weapon? weapon;
    /// <summary>Whether the camera keeps looking at the same place while the player aims.</summary>
    public bool lockTargetWhenAiming = true;
    private readonly MeanFilter heightFilter = new(32);
    private Vehicle? vehicle;
    private Vector3 lookTarget;

    protected override void OnCreated() => vehicle = GetInParents<Vehicle>(includeInactive: true);

    protected override void OnFrame()
    {
        if (!weapon || !vehicle)
            return;
        var player = FpsActorController.instance;
        if (!(lockTargetWhenAiming && player && player.Aiming()))
            FindTarget(weapon, vehicle);
        if (Vector3.Distance(lookTarget, Transform.Position) > 0.01f)
            Transform.Rotation = Maths.Look(lookTarget - Transform.Position, vehicle.Transform.Up);
    }

    private void FindTarget(Weapon bomb, Vehicle carrier)
    {
        var place = Transform.Position;
        var ground = Physics.Raycast(place, Transform.Forward, out var hit, RAY_MAX_DISTANCE, RAY_MASK) ? hit.Point.Y : WaterLevel.GetHeight();
        var height = heightFilter.Tick(place.Y - ground);
        var velocity = carrier.Velocity() + bomb.CurrentMuzzle().Forward * bomb.projectileSpeed;
        var rise = velocity.Y / Physics.Gravity.Y;
        // The later solution of height + velocity.Y * t + gravity * t * t / 2 = 0. With gravity
        // -10, height 80 and level flight it is the root of 16, so 4 seconds.
        var fallTime = -rise + MathF.Sqrt(MathF.Max(rise * rise - 2 * height / Physics.Gravity.Y, 0));
        lookTarget = place + fallTime * velocity.ToGround() - new Vector3(0, height, 0);
    }
}
