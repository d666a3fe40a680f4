namespace Game;

/// <summary>A part of a vehicle that moves as the driver steers, such as a stick in the cockpit or a flap on a wing.</summary>
public abstract class VehicleControl : Component
{
    public enum VehicleInput { Car, Helicopter, Plane }

    public VehicleInput vehicleInputType;
}
