/*
 * Flies the spectator's camera by keys and mouse, with optional smoothing, and sets its zoom,
 * speed and depth of field. Each late frame reads the camera's own keys if the cursor is locked,
 * then moves the camera in Fly, and last lets Follow add the target's movement. Fly leaves its
 * velocities in fields, from which Sample feeds the two smoothing filters at a fixed step rather
 * than once a frame.
 */
using static Game.KestinInput;

namespace Game;

/// <summary>The free camera: it flies over the battle, follows what it is pointed at, and takes pictures.</summary>
[Order(LateFrame = FrameOrder.LateMainCamera - 1)]
public sealed partial class SpectatorCamera : Component
{
    public enum ImageEffectType { None, DepthOfField }

    private const float SPEED = 20, SLOW_SPEED = 5, FAST_SPEED = 80, TURN = 4, NARROWEST_VIEW = 1, WIDEST_VIEW = 150;
    /// <summary>The limits of the factor by which the wheel changes the speed.</summary>
    private const float SLOWEST = 0.05f, FASTEST = 50;
    private const float STEP = 1f / 60;
    private const int SMOOTH_STEPS = 60, FOCUS_MASK = Masks.Shots;

    public static SpectatorCamera? instance;

    [State] public ImageEffectType currentEffectType;
    private MeanFilterVector3 smoothVelocity = new(SMOOTH_STEPS), smoothAngularVelocity = new(SMOOTH_STEPS);
    private Vector3 velocity, angularVelocity;
    private bool smooth;
    private float speedMultiplier = 1, timeSinceStep;
    private Camera camera = null!;
    private PostEffects finish = null!;

    protected override void OnCreated()
    {
        instance = this;
        camera = GetInChildren<Camera>(includeInactive: true)!;
        finish = camera.Get<PostEffects>()!;
        cameraParent = new SceneObject("Spectator Camera Parent").Transform;
    }

    /// <summary>
    /// The parent is a scene object of its own, not a child of this one, so it has to be destroyed
    /// separately.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (cameraParent)
            cameraParent.Object.Destroy();
    }

    /// <summary>Starts at rest and without a target, because the last one has moved on.</summary>
    protected override void OnEnabled()
    {
        // Only the attachment ends here: fullLock stays on, so the next target that is picked is
        // locked at once.
        if (fullLock)
            Unlock();
        target = null;
        // Otherwise Follow would take the cleared target for a lost one and unlock a second time.
        hadTarget = false;
        (smoothVelocity, smoothAngularVelocity) = (new(SMOOTH_STEPS), new(SMOOTH_STEPS));
    }

    protected override void OnPhysicsStep() => Sample();

    private void Sample()
    {
        smoothVelocity.Tick(velocity);
        smoothAngularVelocity.Tick(angularVelocity);
    }

    protected override void OnLateFrame()
    {
        if (Clock.Scale == 0)
            SampleWithoutSteps();
        if (Input.IsCursorLocked)
            UseHands();
        // The first choice slows down and stops with the match; the second lets the camera fly on
        // during a pause.
        Fly(GameManager.IsSpectating() ? Clock.FrameTime : Clock.UnscaledFrameTime);
        Follow();
    }

    /// <summary>Reads the camera's own keys. Not called while a screen has the mouse: then they are not meant for the camera.</summary>
    private void UseHands()
    {
        // The sign makes any turn of the wheel in one frame count as a single notch.
        Scroll(MathF.Sign(Input.WheelDelta.Y));
        UpdateFocus();
        ChooseTarget();
        if (Input.IsPressed(KeyCode.Mouse2) || Input.IsPressed(KeyCode.F7))
            smooth = !smooth;
        if (Input.IsPressed(KeyCode.F9))
            Screenshot.Save(4);
    }

    /// <summary>
    /// Records the camera's movement for its smoothing while the match is paused. Normally each physics step does this, but a pause has none.
    /// </summary>
    private void SampleWithoutSteps()
    {
        // The remainder is carried over to the next frame. A frame of 0.04 seconds, for example,
        // gives two samples and leaves about 0.007.
        for (timeSinceStep += Clock.UnscaledFrameTime; timeSinceStep >= STEP; timeSinceStep -= STEP)
            Sample();
    }

    private void Fly(float t)
    {
        var speed = speedMultiplier * (Input.IsHeld(KeyCode.LeftControl) ? SLOW_SPEED : Input.IsHeld(KeyCode.LeftShift) ? FAST_SPEED : SPEED);
        // Sideways movement is subtracted because the key bindings count left as positive.
        velocity = speed * (Transform.Forward * GetAxis(KeyBinds.Vertical) - Transform.Right * GetAxis(KeyBinds.Horizontal) - Transform.Up * GetAxis(KeyBinds.Lean));
        Transform.Position += t * (smooth ? smoothVelocity.Value() : velocity);
        var sensitivity = Options.GetScaledMouseSensitivity(OptionSlider.Id.MouseSensitivity) * TURN;
        // This is the turn for one frame, not for a second: Moved already allows for the frame
        // time of a stick, so the angles below are not multiplied by t.
        angularVelocity = sensitivity * new Vector3(-DesktopHands.Moved(KeyBinds.AimY), -DesktopHands.Moved(KeyBinds.AimX), 0);
        Transform.LocalAngles += smooth ? smoothAngularVelocity.Value() : angularVelocity;
    }

    private void Scroll(int notch)
    {
        if (notch == 0)
            return;
        var control = Input.IsHeld(KeyCode.LeftControl);
        if (currentEffectType == ImageEffectType.DepthOfField)
        {
            if (control)
                finish.Aperture = Math.Clamp(finish.Aperture + notch * 0.05f, 0, 1);
            else
                finish.FocusRange = Math.Clamp(finish.FocusRange + notch * 0.05f, 0, 2);
        }
        else if (control)
        {
            // A notch changes the view by a tenth of its angle, but by 0.1 to 2 at most, so that
            // zooming stays fine when the view is narrow: 60 becomes 58, and 10 becomes 9.
            camera.FieldOfView = Math.Clamp(camera.FieldOfView - notch * Math.Clamp(camera.FieldOfView / 10, 0.1f, 2), NARROWEST_VIEW, WIDEST_VIEW);
        }
        else
        {
            // Multiplying makes each notch feel alike at any speed, and a notch back undoes one
            // forward. With SPEED, the limits give 1 to 1000 units per second.
            speedMultiplier = Math.Clamp(speedMultiplier * (notch > 0 ? 1.3f : 1 / 1.3f), SLOWEST, FASTEST);
        }
    }

    private void UpdateFocus()
    {
        // If the ray hits nothing, the focus goes just beyond its reach of 9999.
        if (currentEffectType == ImageEffectType.DepthOfField && Input.IsReleased(KeyCode.F))
            finish.FocusDistance = Physics.Raycast(Transform.Position, Transform.Forward, out var hit, 9999, FOCUS_MASK) ? hit.Distance : 10000;
        if (!Input.IsPressed(KeyCode.I))
            return;
        currentEffectType = Input.IsHeld(KeyCode.LeftControl) || currentEffectType == ImageEffectType.DepthOfField ? ImageEffectType.None : ImageEffectType.DepthOfField;
        finish.DepthOfField = currentEffectType == ImageEffectType.DepthOfField;
    }
}
