namespace Game;

/// <summary>A needle that shows the angle between two objects, such as a turret and its hull.</summary>
[ForAuthors("Vehicles")]
public sealed class DeltaRotationIndicator : Component
{
    public Transform? target, relativeTo;
    /// <summary>The axis on which the angle is measured, and the one on which the needle turns.</summary>
    public Vector3 targetRotationAxis = Vector3.UnitY, indicatorRotationAxis = Vector3.UnitZ;

    protected override void OnFrame()
    {
        try
        {
            var angles = (target!.Rotation * Quaternion.Inverse(relativeTo!.Rotation)).ToAngles();
            Transform.LocalAngles = indicatorRotationAxis * Vector3.Dot(new Vector3(Wrap(angles.X), Wrap(angles.Y), Wrap(angles.Z)), targetRotationAxis);
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }

    /// <summary>Converts an angle to the range from 0 to 360.</summary>
    private static float Wrap(float degrees) => (degrees % 360 + 360) % 360;
}
