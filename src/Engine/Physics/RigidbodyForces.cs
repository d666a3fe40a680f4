namespace Engine;

/// <summary>
/// Forces on the body. They are added up and take effect together in the next physics step, so code that runs before it still sees the old
/// velocity.
/// </summary>
public sealed partial class Rigidbody
{
    private Vector3 push, spin;             // changes of speed that wait for the next step
    private bool isPushed;

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Acceleration) => Push(force * Share(mode), Vector3.Zero);

    /// <summary>Applies a force whose direction is given in the object's local space.</summary>
    public void AddRelativeForce(Vector3 force, ForceMode mode = ForceMode.Acceleration) => AddForce(Vector3.Transform(force, Transform.Rotation), mode);

    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Acceleration)
    {
        var turn = mode is ForceMode.Force or ForceMode.Impulse ? Resisted(torque) : torque;
        Push(Vector3.Zero, mode is ForceMode.Force or ForceMode.Acceleration ? turn * Clock.StepLength : turn);
    }

    public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Acceleration) => AddTorque(Vector3.Transform(torque, Transform.Rotation), mode);

    /// <summary>Applies a force at a point in the world. If that is not the centre of mass, the body also starts to turn.</summary>
    public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Acceleration)
    {
        var change = force * Share(mode);
        Push(change, Resisted(Vector3.Cross(position - WorldCenterOfMass, change * mass)));
    }

    /// <summary>Pushes the body away from an explosion; the push gets weaker with the distance.</summary>
    /// <param name="upwards">The push seems to come from this many metres below the point, which throws things up.</param>
    public void AddExplosionForce(float force, Vector3 position, float radius, float upwards = 0, ForceMode mode = ForceMode.Acceleration)
    {
        var near = ClosestPointOnBounds(position);
        var distance = Vector3.Distance(near, position);
        if (radius > 0 && distance > radius)
            return;
        var strength = radius > 0 ? force * (1 - distance / radius) : force;
        var way = (near == position ? WorldCenterOfMass : near) - (position - Vector3.UnitY * upwards);
        AddForceAtPosition(way.Normalized() * strength, near, mode);
    }

    private float Share(ForceMode mode) => mode switch
    {
        ForceMode.Force => Clock.StepLength / mass,
        ForceMode.Acceleration => Clock.StepLength,
        ForceMode.Impulse => 1 / mass,
        _ => 1,
    };

    /// <summary>The change of angular velocity that an angular impulse causes.</summary>
    private Vector3 Resisted(Vector3 impulse)
    {
        Settle();
        if (Solid is null)
            return Vector3.Zero;
        ref var inverse = ref Solid.Data.InverseInertiaWorld;
        return new Vector3(
            inverse.M11 * impulse.X + inverse.M12 * impulse.Y + inverse.M13 * impulse.Z,
            inverse.M12 * impulse.X + inverse.M22 * impulse.Y + inverse.M23 * impulse.Z,
            inverse.M13 * impulse.X + inverse.M23 * impulse.Y + inverse.M33 * impulse.Z);
    }

    private void Push(Vector3 change, Vector3 turn)
    {
        if (isKinematic || !float.IsFinite((change + turn).LengthSquared()))
        {
            if (!isKinematic)
                Log.Warning($"{this}: a push of {change} is not possible");
            return;
        }
        push += change;
        spin += turn;
        isPushed = true;
    }
}
