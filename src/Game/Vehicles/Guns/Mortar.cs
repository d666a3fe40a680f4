namespace Game;

/// <summary>
/// A mortar: it throws shells high over whatever is in between. A player chooses the distance, a bot aims at where his target will be.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public sealed class Mortar : MountedWeapon
{
    private const float RAY_LENGTH = 1000, FASTEST_TARGET_SHARE = 2.05f;
    /// <summary>
    /// The least height, in metres, that a shell is taken to fall. It is used for targets above the top of the shell's path, where the formula for
    /// the time of the fall has no result.
    /// </summary>
    private const float LOWEST_FALL = 0.01f;

    /// <summary>Distances to the target in metres: the nearest, the farthest, and the one set at first.</summary>
    public float minRange = 10, maxRange = 300, defaultRange = 100;
    /// <summary>How many metres the distance changes with each notch of the mouse wheel.</summary>
    public float rangeChangeSpeed = 1;
    /// <summary>How many metres a shell rises above the muzzle.</summary>
    public float trajectoryHeight = 200;
    /// <summary>The greatest distance, in metres, between the place that was aimed at and the place where a shell lands.</summary>
    public float targetSpreadRange;
    /// <summary>An object that lies where the next shell will land. Only the player sees it.</summary>
    public SceneObject? aimIndicator;

    [State] public float range = 10;
    private float topArchTime => MathF.Sqrt(-2 * trajectoryHeight / projectileGravity.Y);
    private float speedVertical => -projectileGravity.Y * topArchTime;

    protected override void OnCreated()
    {
        base.OnCreated();
        aimIndicator.Switch(false);
        configuration.effectiveRange = maxRange;
    }

    public override void Unholster()
    {
        base.Unholster();
        range = defaultRange;
        aimIndicator.Switch(UserIsPlayer());
    }

    public override void Holster()
    {
        base.Holster();
        aimIndicator.Switch(false);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (unholstered && user)
            range = Math.Clamp(range + user.controller.RangeInput() * rangeChangeSpeed, minRange, maxRange);
    }

    protected override void OnLateFrame()
    {
        if (user && aimIndicator && aimIndicator.IsActive)
            aimIndicator.Transform.SetPlace(GetTargetPosition(), Quaternion.Identity);
    }

    public Vector3 GetFlatAimDirection() => (user!.controller.FacingDirection() with { Y = 0 }).Normalized();

    public Vector3 GetTargetPosition()
    {
        var (place, offset) = (Transform.Position, GetFlatAimDirection() * range);
        if (UserIsAI() && user!.controller.HasSpottedTarget() && user.controller.GetTarget() is { IsAlive: true } target)
            (place, offset) = (target.Position(), target.Velocity() * (topArchTime * Dice.Game.Range(1, FASTEST_TARGET_SHARE)));
        place += offset;
        var above = place + new Vector3(0, CurrentMuzzle().Position.Y + trajectoryHeight, 0);
        return Physics.Raycast(above, -Vector3.UnitY, out var ground, RAY_LENGTH, Masks.Level) ? ground.Point : place with { Y = WaterLevel.GetHeight() };
    }

    protected override Projectile SpawnProjectile(Vector3 direction, Vector3 muzzlePosition)
    {
        var target = GetTargetPosition() + Dice.Game.InsideSphere * targetSpreadRange;
        var velocity = CalculateProjectileVelocity(muzzlePosition, target, trajectoryHeight, topArchTime, speedVertical, projectileGravity.Y);
        if (!float.IsFinite(velocity.LengthSquared()))
            return base.SpawnProjectile(direction, muzzlePosition);     // a shell without weight cannot fly in an arc
        var shell = base.SpawnProjectile(velocity.Normalized(), muzzlePosition);
        shell.velocity = velocity;
        return shell;
    }

    /// <summary>The velocity that a shell needs at the muzzle to rise to this height and come down on its target.</summary>
    public static Vector3 CalculateProjectileVelocity(Vector3 muzzlePosition, Vector3 targetPosition, float trajectoryHeight, float topArchTime, float speedVertical, float projectileGravity)
    {
        var way = targetPosition - muzzlePosition;
        var fallTime = MathF.Sqrt(-2 * MathF.Max(trajectoryHeight - way.Y, LOWEST_FALL) / projectileGravity);
        way.Y = 0;
        return (way.Normalized() * (way.Length() / (topArchTime + fallTime))) with { Y = speedVertical };
    }
}
