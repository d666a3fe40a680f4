using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Keeps the body and its counterpart in the physics solver in step.</summary>
public sealed partial class Rigidbody
{
    private const float sizeOfNothing = 0.1f;       // resistance against turning for each kilogram of a body without colliders
    private static readonly Predicate<Collider> isNoScenery = static collider => collider.Carrier != null || collider is CharacterCapsule or TerrainCollider;
    private BodyShape? core;                        // the biggest part
    private Jitter2.Dynamics.RigidBody? parked;     // the counterpart in the solver while the body is switched off
    private float spread = 1;                       // a ring with this radius in metres would resist a turn as much as the body does
    private bool isMoved;                           // whether others than the solver have moved it
    private bool wasAwake;
    private bool isDragged;                         // whether it was moved along by a parent that the solver moved
    private Vector3 restVelocity, restSpin;         // speeds while there is no counterpart in the solver
    private Vector3? goal;
    private Quaternion? turnGoal;

    internal bool IsAwake => Solid is { IsActive: true };

    /// <summary>Recomputes mass, centre of mass and shapes if the colliders have changed.</summary>
    internal void Settle()
    {
        ColliderWorld.Refresh(Layers);
        if (PartsChanged && IsActiveAndEnabled)
            UpdateSolid();
    }

    /// <summary>Wakes the body and makes the solver check its contacts again, because something that it touched may be gone.</summary>
    internal void LookAgain()
    {
        Solid?.ClearContactCache();
        Solid?.SetActivationState(true);
    }

    /// <summary>Notes that colliders or settings have changed, so that the solver is updated before the next step.</summary>
    internal void ChangeParts()
    {
        PartsChanged = true;
        Simulation.Expect(this);
    }

    /// <summary>Brings the counterpart in the solver up to date before a step, if <see cref="Simulation.Expect"/> was called for the body.</summary>
    internal void Prepare()
    {
        if (PartsChanged)
            UpdateSolid();
        if (Solid is null)
            GoWithoutSolver();
    }

    internal void BeforeStep(float step)
    {
        if (PartsMoved)
            UpdateShapes();
        if (isMoved)
            PlaceSolid();
        if (isKinematic)
            Steer(step);
        else
            ApplyPushes(step);
    }

    /// <summary>Keeps a fast body from passing through a thin wall: it is put back to where its biggest shape hit the wall.</summary>
    internal void StayOutside(float step)
    {
        if (!IsNearScenery || core is null)
            return;
        IsNearScenery = false;
        ref var data = ref Solid!.Data;
        var way = (Vector3)data.Velocity * step;
        var thickness = core.Thickness;
        if (way.LengthSquared() < thickness * thickness)
            return;
        var length = way.Length();
        // Not from the centre of mass: that of a car hangs below all its parts, and whatever only this point meets would hold the car for
        // good.
        core.GetCenter(out var middle);
        JVector.Transform(middle, data.Orientation, out middle);
        var start = (Vector3)(data.Position + middle) - way;
        if (!Physics.Cast(SolidShape.Sphere(start, thickness / 2), way, out var hit, length, Physics.LayersMeeting(Object.Layer), isNoScenery, triggers: false))
            return;
        data.Position -= (JVector)(way * (1 - hit.Distance / length));
        foreach (var shape in Shapes)
            shape.UpdateWorldBoundingBox();
    }

    internal void AfterStep()
    {
        if (wasAwake && !Solid!.IsActive)
            FallAsleep();
        wasAwake = Solid!.IsActive;
        if (!isDragged && (!wasAwake || isKinematic && goal is null && turnGoal is null))
            return;
        goal = null;
        turnGoal = null;
        var q = Solid.Data.Orientation;
        var rotation = new Quaternion(q.X, q.Y, q.Z, q.W);
        Transform.SetPlace((Vector3)Solid.Data.Position - Vector3.Transform(CurrentCenter, rotation), rotation);
        _ = Transform.Version;      // reading it makes sure that the next change by others is reported
        isDragged = false;          // set by the move above, which was not a parent's
    }

    /// <summary>
    /// Lets the body rest if the solver has put it to sleep, or wakes it if it was pushed since. The solver decides in each step which bodies
    /// sleep in the next one.
    /// </summary>
    private void FallAsleep()
    {
        var motion = (Vector3)Solid!.Data.Velocity - (UseGravity ? Physics.Gravity * Clock.StepLength : Vector3.Zero);
        var turning = (Vector3)Solid.Data.AngularVelocity * spread;
        if (motion.LengthSquared() + turning.LengthSquared() > 2 * SleepThreshold)
            Solid.SetActivationState(true);
        else
            (Solid.Data.Velocity, Solid.Data.AngularVelocity) = (JVector.Zero, JVector.Zero);
    }

    internal override void OnMoved()
    {
        if (Reach > 0)
            ColliderWorld.MarkMoved(this);
        if (BetweenSteps.IsMoving)
            BetweenSteps.Stir(this);
        else if (Simulation.IsWritingBack)
            isDragged = true;
        else
            isMoved = true;
    }

    private void UpdateSolid()
    {
        PartsChanged = false;
        DropShapes();
        if (isKinematic && Shapes.Count == 0 && !Parts.Exists(Simulation.IsSolid))
        {
            ParkSolid();
            return;
        }
        if (Solid is null)
            MakeSolid();
        Solid!.MotionType = isKinematic ? MotionType.Kinematic : MotionType.Dynamic;
        foreach (var part in Parts)
        {
            if (!Simulation.IsSolid(part))
                continue;
            var shape = ShapeOf(part);
            if (shape.RigidBody is not null)
                continue;
            shape.Update();
            Solid.AddShape(shape, MassInertiaUpdateMode.Preserve);
        }
        var material = Parts.Count > 0 ? Parts[0].Material : PhysicsMaterial.Default;
        (Solid.Friction, Solid.Restitution) = (material.Friction, material.Bounce);
        UpdateShapes();
        ApplyMass();
        ApplySettings();
    }

    /// <summary>Removes the shapes whose colliders are gone or can no longer collide with anything.</summary>
    private void DropShapes()
    {
        for (var i = 0; i < Shapes.Count;)
        {
            var shape = Shapes[i];
            if (Parts.Contains(shape.Collider) && Simulation.IsSolid(shape.Collider) && shape.Layer == shape.Collider.Object.Layer)
            {
                i++;
                continue;
            }
            Solid?.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
            Shapes.RemoveAt(i);
        }
    }

    private BodyShape ShapeOf(Collider part)
    {
        foreach (var shape in Shapes)
            if (shape.Collider == part)
                return shape;
        var made = new BodyShape(part, this);
        Shapes.Add(made);
        return made;
    }

    private void MakeSolid()
    {
        var made = parked ?? Simulation.World.CreateRigidBody();
        parked = null;
        made.MotionType = MotionType.Dynamic;
        made.Tag = this;
        // Drag and gravity are worked out here; the library's own gravity comes a step late.
        made.Damping = (0, 0);
        made.AffectedByGravity = false;
        isMoved = isPushed = true;      // set without any push, so that it falls from the first step on: the solver itself wakes it only within that step
        Solid = made;
        Simulation.Add(this);
        PlaceSolid();
        if (!isKinematic)
            (made.Velocity, made.AngularVelocity) = (restVelocity, restSpin);
    }

    /// <summary>
    /// Takes the body's counterpart out of use, but keeps it in the solver, where nothing can touch it. Whenever a soldier falls, his limbs
    /// need their counterparts again, and creating new ones would produce garbage.
    /// </summary>
    private void ParkSolid()
    {
        if (Solid is null)
            return;
        (restVelocity, restSpin) = (Solid.Velocity, Solid.AngularVelocity);
        foreach (var shape in Shapes)
            Solid.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
        Solid.MotionType = MotionType.Static;
        (parked, Solid) = (Solid, null);
        Simulation.Remove(this);
    }

    private void UpdateShapes()
    {
        PartsMoved = false;
        var isNew = false;
        core = null;
        foreach (var shape in Shapes)
        {
            isNew |= shape.Update();
            if (core is null || shape.Volume > core.Volume)
                core = shape;
        }
        if (isNew)
            Solid!.SetActivationState(true);
    }

    private void PlaceSolid()
    {
        isMoved = isDragged = false;
        var (position, q) = (Transform.Position, Transform.Rotation);
        var center = position + Vector3.Transform(CurrentCenter, q);
        if (!float.IsFinite((center + new Vector3(q.X, q.Y, q.Z)).LengthSquared()))
        {
            Log.Warning($"{this} is at no finite place; the body stays where it was");
            return;
        }
        Solid!.Orientation = Simulation.ToSolver(q);
        Solid.Position = center;
        Solid.SetActivationState(true);
    }

    private void GoWithoutSolver()
    {
        if (goal is { } place)
            Transform.Position = place;
        if (turnGoal is { } turn)
            Transform.Rotation = turn;
        goal = null;
        turnGoal = null;
    }

    /// <summary>Gives a kinematic body the velocity with which it reaches its target within the step.</summary>
    private void Steer(float step)
    {
        var (velocity, turning) = (Vector3.Zero, Vector3.Zero);
        var rotation = turnGoal ?? Transform.Rotation;
        if (goal is { } place || turnGoal is not null)
        {
            place = goal ?? Transform.Position;
            velocity = (place + Vector3.Transform(CurrentCenter, rotation) - (Vector3)Solid!.Position) / step;
            var way = Quaternion.Normalize(rotation * Quaternion.Conjugate(Transform.Rotation));
            if (way.W < 0)
                way = -way;
            var axis = new Vector3(way.X, way.Y, way.Z);
            var sine = axis.Length();
            turning = sine < 1e-6f ? axis * (2 / step) : axis * (2 * MathF.Atan2(sine, way.W) / sine / step);
        }
        if ((Vector3)Solid!.Data.Velocity != velocity || (Vector3)Solid.Data.AngularVelocity != turning)
            (Solid.Velocity, Solid.AngularVelocity) = (velocity, turning);
    }

    /// <summary>Applies the forces that were added up, then gravity, then drag. So drag slows the motion caused by both.</summary>
    private void ApplyPushes(float step)
    {
        var isWoken = isPushed && !Solid!.IsActive;
        if (isPushed)
        {
            if (isWoken)
                Solid!.SetActivationState(true);    // the solver wakes it only within its own step
            // The properties would keep a body awake that is only held up.
            Solid!.Data.Velocity += (JVector)push;
            Solid.Data.AngularVelocity += (JVector)spin;
            push = spin = Vector3.Zero;
            isPushed = false;
        }
        if (goal is not null || turnGoal is not null)
        {
            (Transform.Position, Transform.Rotation) = (goal ?? Transform.Position, turnGoal ?? Transform.Rotation);
            goal = null;
            turnGoal = null;
            PlaceSolid();
        }
        if (!isWoken && !Solid!.IsActive)
            return;
        ref var data = ref Solid!.Data;
        if (UseGravity)
            data.Velocity += (JVector)(Physics.Gravity * step);
        data.Velocity *= MathF.Max(0, 1 - Drag * step);
        data.AngularVelocity *= MathF.Max(0, 1 - AngularDrag * step);
        var turning = data.AngularVelocity.LengthSquared();
        if (turning > MaxAngularVelocity * MaxAngularVelocity)
            data.AngularVelocity *= MaxAngularVelocity / MathF.Sqrt(turning);
    }

    /// <summary>
    /// Whether a contact can push the body in this direction. If its position is frozen along some axes, it cannot move along them; the
    /// solver would make up for that along the others with any force, so that a parked tank which touches a wall would fly off.
    /// </summary>
    internal bool CanYield(Vector3 way)
    {
        if (isKinematic || (Constraints & BodyConstraints.FreezePosition) == 0)
            return !isKinematic;
        var x = (Constraints & BodyConstraints.FreezePositionX) != 0 ? 0 : way.X;
        var y = (Constraints & BodyConstraints.FreezePositionY) != 0 ? 0 : way.Y;
        var z = (Constraints & BodyConstraints.FreezePositionZ) != 0 ? 0 : way.Z;
        return x * x + y * y + z * z > 0.1f;
    }

    /// <summary>
    /// How many metres of an overlap to ignore in this step, so that the solver doesn't push the body out faster than
    /// <see cref="MaxDepenetrationVelocity"/>.
    /// </summary>
    internal float TooDeep(float depth) =>
        MathF.Max(0, depth - ContactData.Contact.AllowedPenetration - MaxDepenetrationVelocity * Clock.StepLength / ContactData.Contact.BiasFactor);

    private void SetMotion(Vector3 velocity, Vector3 turning)
    {
        if (!float.IsFinite((velocity + turning).LengthSquared()))
        {
            Log.Warning($"{this}: a speed of {velocity} is not possible");
            return;
        }
        if (Solid is null || isKinematic)
            (restVelocity, restSpin) = (velocity, turning);
        else
            (Solid.Velocity, Solid.AngularVelocity) = (velocity, turning);
    }

    private void ApplySettings()
    {
        if (Solid is null)
            return;
        var axes = MotionAxes.All;
        foreach (var (frozen, axis) in axesOf)
            if ((Constraints & frozen) != 0)
                axes &= ~axis;
        Solid.AllowedMotion = axes;
        var slowest = MathF.Sqrt(2 * MathF.Max(SleepThreshold, 0));
        Solid.DeactivationThreshold = (slowest / spread, slowest);
    }

    private static readonly (BodyConstraints, MotionAxes)[] axesOf =
    [
        (BodyConstraints.FreezePositionX, MotionAxes.LinearX), (BodyConstraints.FreezePositionY, MotionAxes.LinearY), (BodyConstraints.FreezePositionZ, MotionAxes.LinearZ),
        (BodyConstraints.FreezeRotationX, MotionAxes.AngularX), (BodyConstraints.FreezeRotationY, MotionAxes.AngularY), (BodyConstraints.FreezeRotationZ, MotionAxes.AngularZ),
    ];

    /// <summary>
    /// Distributes the mass over the shapes by volume. If the centre of mass was set by hand, the resistance to turning still comes from the
    /// true centre.
    /// </summary>
    private void ApplyMass()
    {
        if (Solid is null)
            return;
        var (volume, middle) = (0f, Vector3.Zero);
        foreach (var shape in Shapes)
        {
            volume += shape.Volume;
            middle += shape.Center * shape.Volume;
        }
        var inertia = new JSymmetricMatrix(sizeOfNothing * mass, 0, 0, sizeOfNothing * mass, 0, sizeOfNothing * mass);
        if (volume > 0)
        {
            middle /= volume;
            inertia = default;
            foreach (var shape in Shapes)
            {
                var arm = shape.Center - middle;
                var far = arm.LengthSquared();
                inertia += (shape.Inertia() + new JSymmetricMatrix(far, 0, 0, far, 0, far) - JSymmetricMatrix.Outer(arm)) * (mass * shape.Volume / volume);
            }
        }
        if (!isKinematic)
            Solid.SetMassInertia(inertia, mass);
        spread = MathF.Sqrt(MathF.Max(inertia.M11, MathF.Max(inertia.M22, inertia.M33)) / mass);
        MoveCenter(ownCenter ?? middle);
    }

    private void MoveCenter(Vector3 center)
    {
        if (Solid is null)
        {
            CurrentCenter = center;
            return;
        }
        var way = Vector3.Transform(center - CurrentCenter, Transform.Rotation);
        if (way == Vector3.Zero)
            return;
        CurrentCenter = center;
        ref var data = ref Solid.Data;
        data.Position += (JVector)way;
        data.Velocity += JVector.Cross(data.AngularVelocity, way);
        Solid.ClearContactCache();
    }
}
