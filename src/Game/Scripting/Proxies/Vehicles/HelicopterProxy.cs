namespace Game;

/// <summary>A helicopter, with the settings that lift and turn it.</summary>
[Proxy("Helicopter")]
public static class HelicopterProxy
{
    extension(Helicopter self)
    {
        public float rotorForce { get => self.rotorForce; set => self.rotorForce = value; }
        public float manouverability { get => self.manouverability; set => self.manouverability = value; }
        public float aerodynamicLift { get => self.aerodynamicLift; set => self.aerodynamicLift = value; }
        public float extraForceWhenStopping { get => self.extraForceWhenStopping; set => self.extraForceWhenStopping = value; }
        public float groundEffectAcceleration { get => self.groundEffectAcceleration; set => self.groundEffectAcceleration = value; }
        public float controlWhenBurning { get => self.controlWhenBurning; set => self.controlWhenBurning = value; }
        /// <summary>Metres above ground or water.</summary>
        public float altitude { get => self.altitude; set => self.altitude = value; }
        /// <summary>Factor for the height at which bots fly the helicopter.</summary>
        public float flightAltitudeMultiplier { get => self.flightAltitudeMultiplier; set => self.flightAltitudeMultiplier = value; }
    }

    [Constructor] public static Helicopter New() => new();
}
