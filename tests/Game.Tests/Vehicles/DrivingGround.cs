namespace Game.Tests;

/// <summary>A plain, and vehicles on it whose drivers hold wheel and throttle as a test says.</summary>
public abstract class DrivingGround : Yard
{
    protected DrivingGround() => Block(new Vector3(0, -0.5f, 0), new Vector3(4000, 1, 4000));

    protected static Vehicle Put(string template, float x = 0, float z = 0, float height = 0.3f)
    {
        var made = Content.Load<Template>("prefabs/vehicles/" + template)!;
        GameManager.SetupVehiclePrefab(made.Root!);
        return made.Make(null, new Vector3(x, height, z), Quaternion.Identity).Get<Vehicle>()!;
    }

    /// <summary>With a driver at the wheel.</summary>
    protected static (Vehicle, AiActorController) Drive(string template, float x = 0, float z = 0)
    {
        var vehicle = Put(template, x, z);
        var driver = Soldier(x, z - 8);
        Assert.True(driver.EnterSeat(vehicle.seats[0], kickOutOccupant: false));
        return (vehicle, Mind(driver));
    }
}
