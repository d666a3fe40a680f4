namespace Game;

/// <summary>Makes an object a physical body, which falls, rolls and can be pushed.</summary>
[Proxy("Rigidbody")]
public static class RigidbodyProxy
{
    private const int MOST = 64;

    extension(Rigidbody self)
    {
        /// <summary>Mass in kilograms.</summary>
        public float mass { get => self.Mass; set => self.Mass = value; }
        public float drag { get => self.Drag; set => self.Drag = value; }
        public float angularDrag { get => self.AngularDrag; set => self.AngularDrag = value; }
        public float maxAngularVelocity { get => self.MaxAngularVelocity; set => self.MaxAngularVelocity = value; }
        public float maxDepenetrationVelocity { get => self.MaxDepenetrationVelocity; set => self.MaxDepenetrationVelocity = value; }
        public float sleepThreshold { get => self.SleepThreshold; set => self.SleepThreshold = value; }
        public bool useGravity { get => self.UseGravity; set => self.UseGravity = value; }
        /// <summary>Whether the body moves only as the script says, and nothing can push it.</summary>
        public bool isKinematic { get => self.IsKinematic; set => self.IsKinematic = value; }
        public bool detectCollisions { get => self.DetectCollisions; set => self.DetectCollisions = value; }
        public bool freezeRotation { get => self.FreezeRotation; set => self.FreezeRotation = value; }
        public BodyConstraints constraints { get => self.Constraints; set => self.Constraints = value; }
        public Vector3 position { get => self.Position; set => self.Position = value; }
        public Quaternion rotation { get => self.Rotation; set => self.Rotation = value; }
        /// <summary>Speed in metres per second.</summary>
        public Vector3 velocity { get => self.Velocity; set => self.Velocity = value; }
        /// <summary>Speed of rotation, in radians per second.</summary>
        public Vector3 angularVelocity { get => self.AngularVelocity; set => self.AngularVelocity = value; }
        public Vector3 centerOfMass { get => self.CenterOfMass; set => self.CenterOfMass = value; }
        public Vector3 worldCenterOfMass => self.WorldCenterOfMass;
        // Scripts may set these, but this engine finds them by itself.
        public int solverIterations { get => self.Kept(6); set => self.Keep(value); }
        public int solverVelocityIterations { get => self.Kept(1); set => self.Keep(value); }
        public Vector3 inertiaTensor { get => self.Kept(Vector3.One); set => self.Keep(value); }
        public Quaternion inertiaTensorRotation { get => self.Kept(Quaternion.Identity); set => self.Keep(value); }

        /// <summary>Pushes the body. The force counts as an acceleration, whatever the body's mass, unless a ForceMode says otherwise.</summary>
        public void AddForce(Vector3 force, ForceMode mode = ForceMode.Acceleration) => self.AddForce(force, mode);
        public void AddForce(float x, float y, float z, ForceMode mode = ForceMode.Acceleration) => self.AddForce(new(x, y, z), mode);
        /// <summary>Pushes the body, with a force that is given along the body's own axes.</summary>
        public void AddRelativeForce(Vector3 force, ForceMode mode = ForceMode.Acceleration) => self.AddRelativeForce(force, mode);
        public void AddRelativeForce(float x, float y, float z, ForceMode mode = ForceMode.Acceleration) => self.AddRelativeForce(new(x, y, z), mode);
        /// <summary>
        /// Turns the body. The torque counts as an angular acceleration, whatever the body's mass, unless a ForceMode says otherwise.
        /// </summary>
        public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Acceleration) => self.AddTorque(torque, mode);
        public void AddTorque(float x, float y, float z, ForceMode mode = ForceMode.Acceleration) => self.AddTorque(new(x, y, z), mode);
        public void AddRelativeTorque(Vector3 torque, ForceMode mode = ForceMode.Acceleration) => self.AddRelativeTorque(torque, mode);
        public void AddRelativeTorque(float x, float y, float z, ForceMode mode = ForceMode.Acceleration) => self.AddRelativeTorque(new(x, y, z), mode);
        public void AddForceAtPosition(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Acceleration) => self.AddForceAtPosition(force, position, mode);
        public void AddExplosionForce(float explosionForce, Vector3 explosionPosition, float explosionRadius, float upwardsModifier = 0, ForceMode mode = ForceMode.Acceleration) =>
            self.AddExplosionForce(explosionForce, explosionPosition, explosionRadius, upwardsModifier, mode);

        /// <summary>Moves a kinematic body; whoever stands on it is taken along.</summary>
        public void MovePosition(Vector3 position) => self.MovePosition(position);
        public void MoveRotation(Quaternion rot) => self.MoveRotation(rot);
        public Vector3 GetPointVelocity(Vector3 worldPoint) => self.GetPointVelocity(worldPoint);
        public Vector3 GetRelativePointVelocity(Vector3 relativePoint) => self.GetRelativePointVelocity(relativePoint);
        public Vector3 ClosestPointOnBounds(Vector3 position) => self.ClosestPointOnBounds(position);
        [Name("IsSleeping")] public bool Sleeps() => self.IsSleeping;
        public void Sleep() => self.Sleep();
        public void WakeUp() => self.WakeUp();
        public void SetDensity(float density) => self.SetDensity(density);
        public void ResetCenterOfMass() => self.ResetCenterOfMass();
        public void ResetInertiaTensor() => self.inertiaTensor = Vector3.One;

        /// <summary>
        /// Whether the body would meet something on its way in this direction. What it would meet is written into hitInfo.
        /// </summary>
        public bool SweepTest(Vector3 direction, ref RayHit hitInfo, float maxDistance = Physics.Far) => self.SweepTest(direction, out hitInfo, maxDistance);
        public RayHit[] SweepTestAll(Vector3 direction, float maxDistance = Physics.Far)
        {
            var hits = new RayHit[MOST];
            return hits[..self.SweepTestAll(direction, hits, maxDistance)];
        }
    }

    [Constructor] public static Rigidbody New() => new();
}
