namespace Game.Tests;

/// <summary>A plain, and vehicles on it whose drivers hold wheel and throttle as a test says.</summary>
public abstract class DrivingGround : Yard
{
    protected DrivingGround() => Block(new Vector3(0, -0.5f, 0), new Vector3(4000, 1, 4000));

    /// <summary>Ways for cars and for men.</summary>
    protected internal static void Scan()
    {
        foreach (var (type, radius) in new[] { (PathfindingBox.Type.Infantry, 0.5f), (PathfindingBox.Type.Car, 2) })
            new SceneObject("Ground").Add(new PathfindingBox { type = type, cellSize = 0.5f, characterRadius = radius }).Transform.LocalScale = new Vector3(160, 20, 160);
        new SceneObject("Relevant").Add<PathfindingRelevantPoint>();
        var manager = new SceneObject("Paths").Add<PathfindingManager>();
        manager.ScanCustomLevel();
        manager.SetupGraphMasks();
    }

    /// <param name="template">A vehicle, or what stands in another folder of templates.</param>
    protected static Vehicle Put(string template, float x = 0, float z = 0, float height = 0.3f)
    {
        var made = Content.Load<Template>("prefabs/" + (template.Contains('/') ? template : "vehicles/" + template))!;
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
