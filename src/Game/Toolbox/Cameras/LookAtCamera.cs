namespace Game;

/// <summary>Turns the camera on the same object smoothly towards a target, for films and for cameras on a mast.</summary>
[ForAuthors("Cameras")]
public sealed class LookAtCamera : Component
{
    public Transform? target;
    /// <summary>How closely the camera follows the target: the higher, the closer.</summary>
    public float turnSpeed = 10;
    private Camera? camera;
    private Quaternion rotation;

    protected override void OnCreated()
    {
        rotation = Transform.Rotation;
        camera = Get<Camera>();
    }

    protected override void OnLateFrame()
    {
        if (!target || !camera || !camera.Enabled)
            return;
        rotation = Quaternion.Lerp(rotation, Maths.Look(target.Position - Transform.Position), Math.Min(turnSpeed * Clock.FrameTime, 1));
        Transform.Rotation = rotation;
    }
}
