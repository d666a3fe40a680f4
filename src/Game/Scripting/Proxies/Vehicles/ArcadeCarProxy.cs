/*
 * Gives scripts an ArcadeCar under the name Car, which differs from the name of the class. The
 * properties read and write the car's members of the same name, and IsChangingGears asks the car,
 * so nothing is stored or worked out here. VehicleProxy recognises such a vehicle by its class:
 * isCar is true for an ArcadeCar and for what derives from it.
 */
namespace Game;

/// <summary>A vehicle on wheels or tracks, with the settings that make it quick, heavy or slippery.</summary>
[Proxy("Car")]
public static class ArcadeCarProxy
{
    /// <summary>
    /// The accessors reach the car's own members, since an instance member goes before an extension
    /// of the same name. Renaming a member in ArcadeCar alone would therefore still compile:
    /// self.topSpeed would then mean the property here, which would call itself.
    /// </summary>
    extension(ArcadeCar self)
    {
        // No range is checked here or in the numbers below; a limit would have to be kept by
        // ArcadeCar.
        public float acceleration { get => self.acceleration; set => self.acceleration = value; }
        public float reverseAcceleration { get => self.reverseAcceleration; set => self.reverseAcceleration = value; }
        public float topSpeed { get => self.topSpeed; set => self.topSpeed = value; }
        public float baseTurnTorque { get => self.baseTurnTorque; set => self.baseTurnTorque = value; }
        public float speedTurnTorque { get => self.speedTurnTorque; set => self.speedTurnTorque = value; }
        public float extraStability { get => self.extraStability; set => self.extraStability = value; }
        public float downforcePerSpeed { get => self.downforcePerSpeed; set => self.downforcePerSpeed = value; }
        public float slideDrag { get => self.slideDrag; set => self.slideDrag = value; }
        public float brakeDrag { get => self.brakeDrag; set => self.brakeDrag = value; }
        public float groundDrag { get => self.groundDrag; set => self.groundDrag = value; }
        public float groundAngularDrag { get => self.groundAngularDrag; set => self.groundAngularDrag = value; }
        public float groundSteeringDrag { get => self.groundSteeringDrag; set => self.groundSteeringDrag = value; }
        public float airDrag { get => self.airDrag; set => self.airDrag = value; }
        public float airAngularDrag { get => self.airAngularDrag; set => self.airAngularDrag = value; }
        public float driftingSlip { get => self.driftingSlip; set => self.driftingSlip = value; }
        public float driftDuration { get => self.driftDuration; set => self.driftDuration = value; }
        public float brakeDriftMinSpeed { get => self.brakeDriftMinSpeed; set => self.brakeDriftMinSpeed = value; }
        public float accelerationTipAmount { get => self.accelerationTipAmount; set => self.accelerationTipAmount = value; }
        public float frictionTipAmount { get => self.frictionTipAmount; set => self.frictionTipAmount = value; }
        public bool inReverseGear { get => self.inReverseGear; set => self.inReverseGear = value; }
        /// <summary>Kept for scripts that set it; it changes nothing, and neither does brakeAccelerationTriggerSpeed.</summary>
        public bool driftByAcceleration { get => self.driftByAcceleration; set => self.driftByAcceleration = value; }
        public float brakeAccelerationTriggerSpeed { get => self.brakeAccelerationTriggerSpeed; set => self.brakeAccelerationTriggerSpeed = value; }
        public bool driftByBrake { get => self.driftByBrake; set => self.driftByBrake = value; }
        public bool tankTurning { get => self.tankTurning; set => self.tankTurning = value; }
        public bool isAmphibious { get => self.isAmphibious; set => self.isAmphibious = value; }
        // Null is accepted and handed on, here and for suspensionShiftSounds.
        public SoundBank? brakeSounds { get => self.brakeSounds; set => self.brakeSounds = value; }
        public SoundBank? suspensionShiftSounds { get => self.suspensionShiftSounds; set => self.suspensionShiftSounds = value; }
        // A method, not a read-only property, so scripts call it with a colon and brackets.
        public bool IsChangingGears() => self.IsChangingGears();
    }

    /// <summary>
    /// Sets nothing itself: the car begins with the values that ArcadeCar gives it.
    /// </summary>
    [Constructor] public static ArcadeCar New() => new();
}
