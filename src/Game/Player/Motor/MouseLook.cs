namespace Game;

/// <summary>Turns the view by as much as mouse, stick or finger has moved since the last frame.</summary>
public sealed class MouseLook
{
    /// <summary>Whether the view cannot be turned at all, for instance while the game is paused.</summary>
    public static bool paused;

    /// <summary>How many degrees the view stays away from straight up and straight down.</summary>
    [State] public float rotationPadding = 3;
    /// <summary>How many degrees the view turns for one unit of input.</summary>
    [State] public float sensitivityMultiplier = 1;
    public bool clampVerticalRotation = true;
    public bool smooth;
    public float smoothTime = 5;
    [State] public float aimHorizontalInput, aimVerticalInput;
    [State] public bool enabled = true;

    public void LookRotation(Transform camera)
    {
        if (!enabled || paused)
            return;
        var angles = camera.LocalAngles;
        var pitch = Maths.WrapAngle(angles.X - aimVerticalInput * sensitivityMultiplier);
        if (clampVerticalRotation)
            pitch = Math.Clamp(pitch, rotationPadding - 90, 90 - rotationPadding);
        var target = new Vector3(pitch, angles.Y + aimHorizontalInput * sensitivityMultiplier, angles.Z);
        if (smooth)
            camera.LocalRotation = Quaternion.Slerp(camera.LocalRotation, Maths.FromAngles(target), Math.Clamp(smoothTime * Clock.FrameTime, 0, 1));
        else
            camera.LocalAngles = target with { Y = target.Y % 360 };
    }

    [ResetsStatics]
    private static void Reset() => paused = false;
}
