using Jitter2.Dynamics.Constraints;
using Solid = Jitter2.Dynamics.RigidBody;

namespace Engine;

/// <summary>A joint that turns in every direction within limits: shoulders, hips, necks, and turrets.</summary>
public sealed class BallJoint : Joint
{
    private Vector3 axis = Vector3.UnitY;
    private float swingLimit = 180, twistLimit = 180;

    /// <summary>The direction of the limb, in the space of this object.</summary>
    public Vector3 Axis { get => axis; set { axis = value; Rebuild(); } }
    /// <summary>Degrees by which the limb may lean away from its rest pose; 180 for any.</summary>
    public float SwingLimit { get => swingLimit; set { swingLimit = value; Rebuild(); } }
    /// <summary>Degrees by which the limb may turn around its own axis, to either side; 180 for any.</summary>
    public float TwistLimit { get => twistLimit; set { twistLimit = value; Rebuild(); } }

    private protected override void AddLimits(Solid from, Solid to)
    {
        var along = Vector3.Transform(axis.Normalized(), RestRotation);
        if (along == Vector3.Zero)
            return;
        if (swingLimit <= 0)
            Add<HingeAngle>(from, to).Initialize(along, AngularLimit.FromDegree(-twistLimit, twistLimit));
        else if (swingLimit < 180)
            Add<ConeLimit>(from, to).Initialize(along, AngularLimit.FromDegree(0, swingLimit));
        if (twistLimit < 180 && swingLimit > 0)
            Add<TwistAngle>(from, to).Initialize(along, along, AngularLimit.FromDegree(-twistLimit, twistLimit));
    }
}
