namespace Game;

/// <summary>Gives the camera of a vehicle the field of view that the player chose for vehicles.</summary>
[ForAuthors("Vehicles")]
public sealed class VehicleFov : Component
{
    protected override void OnCreated() => Apply();

    public void Apply()
    {
        if (Get<Camera>() is { IsAlive: true } camera)
            camera.FieldOfView = Options.GetSlider(OptionSlider.Id.VehicleFov);
    }
}
