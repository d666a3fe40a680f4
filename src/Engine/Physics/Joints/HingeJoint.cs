using Jitter2.Dynamics.Constraints;
using Solid = Jitter2.Dynamics.RigidBody;

namespace Engine;

/// <summary>A joint that turns around one axis: knees, elbows, doors and cannons.</summary>
public sealed class HingeJoint : Joint
{
    private Vector3 axis = Vector3.UnitX;
    private float min = -180, max = 180, targetAngle;

    /// <summary>The line around which the joint turns, in the space of this object.</summary>
    public Vector3 Axis { get => axis; set { axis = value; Rebuild(); } }
    /// <summary>The least angle that the joint may reach, in degrees from the rest pose.</summary>
    public float Min { get => min; set { min = value; Rebuild(); } }
    public float Max { get => max; set { max = value; Rebuild(); } }

    /// <summary>The angle towards which the spring turns the joint, in degrees from the rest pose.</summary>
    public float TargetAngle
    {
        get => targetAngle;
        set
        {
            targetAngle = value;
            TargetRotation = RestRotation * Quaternion.CreateFromAxisAngle(axis.Normalized(), value * Maths.DegreesToRadians);
        }
    }

    /// <summary>The current angle, in degrees from the rest pose.</summary>
    public float Angle
    {
        get
        {
            var turn = ConnectedBody != null ? ConnectedBody.Transform.Rotation : Quaternion.Identity;
            var away = Quaternion.Conjugate(RestRotation) * Quaternion.Conjugate(turn) * Transform.Rotation;
            return Maths.WrapAngle(2 * MathF.Atan2(Vector3.Dot(new Vector3(away.X, away.Y, away.Z), axis.Normalized()), away.W) * Maths.RadiansToDegrees);
        }
    }

    private protected override void AddLimits(Solid from, Solid to) =>
        Add<HingeAngle>(from, to).Initialize(Vector3.Transform(axis.Normalized(), RestRotation), AngularLimit.FromDegree(min, max));
}
