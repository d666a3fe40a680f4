namespace Game;

/// <summary>One of the player's views in the command room: where the camera stands, and what he can click there.</summary>
public class CommandRoomCamera : Component
{
    public float fieldOfView = 40;
    /// <summary>The view to which a right click leads from here.</summary>
    public CommandRoomCamera? backTarget;
    public int[] clickableGroups = [];
    /// <summary>The distance in metres at which a close view is in focus; 0 keeps everything sharp.</summary>
    public float focusDistance;

    /// <summary>Whether this is the player's current view, or the camera is on its way to it.</summary>
    [State] public bool isActive;
    [State] public Vector3 originLocalPosition;
    [State] public Quaternion originLocalRotation;

    protected override void OnCreated() => (originLocalPosition, originLocalRotation) = (Transform.LocalPosition, Transform.LocalRotation);

    protected override void OnFrame()
    {
        if (isActive)
            UpdateTransform();
        else
            (Transform.LocalPosition, Transform.LocalRotation) = (originLocalPosition, originLocalRotation);
    }

    public virtual void UpdateTransform() { }
    public virtual void OnActivated() { }
}
