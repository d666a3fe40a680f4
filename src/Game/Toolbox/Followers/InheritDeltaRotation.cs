namespace Game;

/// <summary>Adds its target's local angles to its own, more or less of them on each axis.</summary>
public sealed class InheritDeltaRotation : Component
{
    public Transform? target;
    public Vector3 multiplier = Vector3.One;
    private Vector3 initialLocalEuler;

    protected override void OnStarted() => initialLocalEuler = Transform.LocalAngles;

    protected override void OnLateFrame()
    {
        try
        {
            Transform.LocalAngles = target!.LocalAngles * multiplier + initialLocalEuler;
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }
}
