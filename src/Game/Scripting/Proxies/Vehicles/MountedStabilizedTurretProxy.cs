namespace Game;

/// <summary>A turret that keeps its aim while the vehicle turns below it.</summary>
[Proxy("MountedStabilizedTurret")]
public static class MountedStabilizedTurretProxy
{
    extension(MountedStabilizedTurret self)
    {
        /// <summary>The part that turns to the sides; pitchTransform is the barrel on it, which rises.</summary>
        public Transform bearingTransform { get => self.bearingTransform; set => self.bearingTransform = value; }
        public Transform pitchTransform { get => self.pitchTransform; set => self.pitchTransform = value; }
        public float sensitivityX { get => self.sensitivityX; set => self.sensitivityX = value; }
        public float sensitivityY { get => self.sensitivityY; set => self.sensitivityY = value; }
        public bool useMaxTurnSpeed { get => self.useMaxTurnSpeed; set => self.useMaxTurnSpeed = value; }
        public bool useSpring { get => self.useSpring; set => self.useSpring = value; }
        public float maxTurnSpeed { get => self.maxTurnSpeed; set => self.maxTurnSpeed = value; }
        public float springAmount { get => self.springAmount; set => self.springAmount = value; }
        public float springForce { get => self.springForce; set => self.springForce = value; }
        public float springDrag { get => self.springDrag; set => self.springDrag = value; }
        public Vector2 springMaxOffset { get => self.springMaxOffset; set => self.springMaxOffset = value; }
        public bool CanAimAt(Vector3 position) => self.CanAimAt(position);
        /// <summary>
        /// The lowest and the highest angle at which the barrel can point while the turret is turned to <c>bearing</c>. The given min and max
        /// are not used.
        /// </summary>
        public (float, float) GetNotchedClampYValues(float bearing, float min = 0, float max = 0)
        {
            self.GetNotchedClampYValues(bearing, out min, out max);
            return (min, max);
        }
    }

    [Constructor] public static MountedStabilizedTurret New() => new();
}
