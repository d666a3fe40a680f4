namespace Game;

/// <summary>
/// A turret with weight: the turret and its cannon are rigid bodies that are turned by joints, and each shot pushes the hull back. The
/// game's own tank uses a <c>MountedStabilizedTurret</c> instead.
/// </summary>
[ForAuthors("Vehicles and their guns")]
public sealed class TankTurret : MountedWeapon
{
    /// <summary>How many degrees the turret can be asked to turn in one frame.</summary>
    private const float MAX_TURN_DELTA = 5;
    private const float AI_TURN = 3;

    public HingeJoint? towerJoint, cannonJoint;
    /// <summary>Kept for old templates, without effect.</summary>
    public Renderer? cannonRenderer;
    public float sensitivityX = 1, sensitivityY = 1;
    private Rigidbody? hull;

    protected override void OnCreated()
    {
        base.OnCreated();
        hull = seat && seat.vehicle ? seat.vehicle.Get<Rigidbody>() : Transform.Root.Object.Get<Rigidbody>();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!towerJoint)
            return;
        var input = IsUnattended ? Vector2.Zero : UserIsAI() ? MindInput(CurrentMuzzle(), AI_TURN) : HandInput(sensitivityX, sensitivityY);
        input = Vector2.Clamp(input, new Vector2(-MAX_TURN_DELTA), new Vector2(MAX_TURN_DELTA));
        towerJoint.TargetAngle += input.X;
        if (cannonJoint)
            cannonJoint.TargetAngle = Math.Clamp(cannonJoint.TargetAngle - input.Y, cannonJoint.Min, cannonJoint.Max);
    }

    protected override Projectile SpawnProjectile(Vector3 direction, Vector3 muzzlePosition)
    {
        if (hull)
            hull.AddForceAtPosition(Dice.Game.InsideSphere * configuration.randomKick - CurrentMuzzle().Forward * configuration.kickback, muzzlePosition, ForceMode.Impulse);
        return base.SpawnProjectile(direction, muzzlePosition);
    }
}
