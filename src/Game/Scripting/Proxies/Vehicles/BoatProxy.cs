/*
 * Gives scripts a Boat: each property reads or writes the boat's member of the same name, and New
 * makes a boat with the values that Boat gives itself.
 */
namespace Game;

/// <summary>A boat, with the settings that drive it and keep it afloat.</summary>
[Proxy("Boat")]
public static class BoatProxy
{
    /// <summary>
    /// Here self.speed is the boat's own member, which C# prefers to the extension of that name; a
    /// property without such a namesake would call itself.
    /// </summary>
    extension(Boat self)
    {
        public float speed { get => self.speed; set => self.speed = value; }
        public float reverseMultiplier { get => self.reverseMultiplier; set => self.reverseMultiplier = value; }
        public float turnSpeed { get => self.turnSpeed; set => self.turnSpeed = value; }
        public float stability { get => self.stability; set => self.stability = value; }
        public float floatAcceleration { get => self.floatAcceleration; set => self.floatAcceleration = value; }
        public float floatDepth { get => self.floatDepth; set => self.floatDepth = value; }
        public float sinkingFloatAcceleration { get => self.sinkingFloatAcceleration; set => self.sinkingFloatAcceleration = value; }
        public float sinkingMaxTorque { get => self.sinkingMaxTorque; set => self.sinkingMaxTorque = value; }
        // Can be written, unlike isInWater in VehicleProxy, which asks the vehicle's method
        // IsInWater.
        public bool inWater { get => self.inWater; set => self.inWater = value; }
        public bool requireDeepWater { get => self.requireDeepWater; set => self.requireDeepWater = value; }
        /// <summary>The points on the hull at which the water pushes the boat up.</summary>
        public Transform[] floatingSamplers { get => self.floatingSamplers; set => self.floatingSamplers = value; }
    }

    [Constructor] public static Boat New() => new();
}
