namespace Game;

/// <summary>Something in a cockpit or on a wing that moves as the driver steers.</summary>
public abstract class VehicleControl : Component
{
    public enum VehicleInput { Car, Helicopter, Plane }

    public VehicleInput vehicleInputType;
}
