namespace Game;

/// <summary>Shifts what a camera shows on the screen with the player's recoil, while the camera itself stays where it is.</summary>
public sealed class PlayerRecoilCamera : Component
{
    public Seat? activePlayerSeat;
    /// <summary>A sight on the screen that moves with the picture; null for none.</summary>
    public RectTransform? cameraHud;
    /// <summary>How far the picture moves for a metre of recoil, as a share of the screen's height.</summary>
    public float weight = 1;
    /// <summary>
    /// How far each metre of recoil towards the eye moves the picture to the side (x) and up (y), before <see cref="weight"/> is applied.
    /// </summary>
    public Vector2 zAxis;
    private Camera? camera;
    private Matrix4x4? projectionMatrix;

    internal static bool IsPlayersSeat(Seat? seat) => !seat || seat.occupant is { IsAlive: true, aiControlled: false };

    protected override void OnCreated()
    {
        camera = Get<Camera>();
        if (!camera)
            return;
        camera.BeforeCull += () => { if (projectionMatrix is { } own) camera.Projection = own; };
        camera.AfterDraw += camera.ResetProjection;
    }

    protected override void OnLateFrame()
    {
        projectionMatrix = null;
        if (!camera || !camera.Enabled || PlayerFpParent.instance is not { IsAlive: true } rig || !IsPlayersSeat(activePlayerSeat))
            return;
        var recoil = rig.GetSpringLocalPosition();
        var shift = (new Vector2(recoil.X, recoil.Y) + zAxis * recoil.Z) * (weight * Window.Height);
        projectionMatrix = Shifted(camera, shift);
        if (BackgroundCamera.Camera is { IsAlive: true } background)
            BackgroundCamera.SetProjectionMatrix(Shifted(background, shift));
        if (cameraHud)
            cameraHud.AnchoredPosition = shift;
    }

    /// <summary>A camera's projection, changed so that its picture moves on the screen.</summary>
    /// <param name="pixels">How many pixels the middle of the picture moves.</param>
    internal static Matrix4x4 Shifted(Camera camera, Vector2 pixels)
    {
        var matrix = camera.Projection;
        // The camera looks along −z, so what is added for z moves the picture the other way.
        matrix.M31 -= 2 * pixels.X / (Window.Height * camera.Aspect);
        matrix.M32 -= 2 * pixels.Y / Window.Height;
        return matrix;
    }
}
