/*
 * Gives scripts a Plane under the name Airplane. Each property passes straight through to the
 * member of the same name in Plane, so this class holds no state, and a value written here goes
 * directly to the plane. New makes a bare plane, which a script then sets up through the
 * properties.
 */
namespace Game;

/// <summary>A plane, with settings for its lift, engine and steering.</summary>
[Proxy("Airplane")]
public static class AirplaneProxy
{
    /// <summary>
    /// Inside this block self.acceleration means the plane's own member, because C# prefers an
    /// instance member to an extension of the same name. A property added here needs such a
    /// namesake in Plane; without one its accessors would call themselves until the stack runs out.
    /// </summary>
    extension(Plane self)
    {
        // Passed on unchecked, as are the numbers below: zero or a negative value reaches Plane as
        // it is.
        public float acceleration { get => self.acceleration; set => self.acceleration = value; }
        public float accelerationThrottleUp { get => self.accelerationThrottleUp; set => self.accelerationThrottleUp = value; }
        public float accelerationThrottleDown { get => self.accelerationThrottleDown; set => self.accelerationThrottleDown = value; }
        public float baseLift { get => self.baseLift; set => self.baseLift = value; }
        public float liftGainTime { get => self.liftGainTime; set => self.liftGainTime = value; }
        public float perpendicularDrag { get => self.perpendicularDrag; set => self.perpendicularDrag = value; }
        public float autoPitchTorqueGain { get => self.autoPitchTorqueGain; set => self.autoPitchTorqueGain = value; }
        public float pitchSensitivity { get => self.pitchSensitivity; set => self.pitchSensitivity = value; }
        public float yawSensitivity { get => self.yawSensitivity; set => self.yawSensitivity = value; }
        public float rollSensitivity { get => self.rollSensitivity; set => self.rollSensitivity = value; }
        public float controlWhenBurning { get => self.controlWhenBurning; set => self.controlWhenBurning = value; }
        public float throttleEngineAudioPitchControl { get => self.throttleEngineAudioPitchControl; set => self.throttleEngineAudioPitchControl = value; }
        /// <summary>The height above ground or water, in metres.</summary>
        public float altitude { get => self.altitude; set => self.altitude = value; }
        /// <summary>A factor for the height at which bots fly the plane.</summary>
        public float flightAltitudeMultiplier { get => self.flightAltitudeMultiplier; set => self.flightAltitudeMultiplier = value; }
        public bool airbrake { get => self.airbrake; set => self.airbrake = value; }
        public bool gearsRetracted { get => self.gearsRetracted; set => self.gearsRetracted = value; }
        public bool isAirborne { get => self.isAirborne; set => self.isAirborne = value; }
        /// <summary>The point where the engine pushes the plane.</summary>
        public Transform? thruster { get => self.thruster; set => self.thruster = value; }
        /// <summary>Objects that are only there while the landing gear is out.</summary>
        public SceneObject[] landingGearActivationObjects { get => self.landingGearActivationObjects; set => self.landingGearActivationObjects = value; }
    }

    /// <summary>
    /// Stands outside the block above because there is no plane yet that could be self.
    /// </summary>
    [Constructor] public static Plane New() => new();
}
