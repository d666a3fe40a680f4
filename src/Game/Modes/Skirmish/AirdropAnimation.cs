namespace Game;

/// <summary>
/// The aircraft that brings a wave of reinforcements: it comes in from afar, lays smoke just before it is over the point and flies on. A dead
/// player may watch from it.
/// </summary>
public sealed class AirdropAnimation : Component
{
    private const float FLIGHT_HEIGHT = 100, FLIGHT_START_END_EXTRA_HEIGHT = 130, FLIGHT_ETA = 10, FLIGHT_LEAVE_TIME = 20;
    private const float SMOKE_FIRE_BEFORE_APPEAR_TIME = 1.5f, SMOKE_APPEAR_BEFORE_DEPLOY_TIME = 1, DISAPPEAR_TIME = 2;
    private const float START_POSITION = -1000, LEAVE_POSITION = 2000, SMOKE_SPREAD = 25;
    private const int SMOKE_PUFF_COUNT = 32;

    public Transform flightParent = null!;
    /// <summary>The object that carries the camera.</summary>
    public Transform cameraParent = null!;
    public SceneObject smokePuffPrefab = null!;
    public ParticleSystem? fireSmokeParticles, smokePuffParticles;
    public AudioSource? smokeDeployAudio;
    public Camera camera = null!;
    /// <summary>Hints for the player while he watches from the aircraft: what he has to know before he jumps.</summary>
    public SceneObject? signs;
    private TimedAction flightAction = new(FLIGHT_ETA + FLIGHT_LEAVE_TIME), arriveAction = new(FLIGHT_ETA), cameraAction = new(3);
    private bool controlCamera;

    protected override void OnStarted()
    {
        flightAction.Start();
        arriveAction.Start();
        Run(LaySmoke());
    }

    protected override void OnFrame()
    {
        if (flightAction.TrueDone())
        {
            Object.Destroy();
            return;
        }
        var (elapsed, remaining) = (flightAction.Elapsed(), flightAction.Remaining());
        flightParent.LocalScale = new Vector3(Math.Clamp(elapsed / DISAPPEAR_TIME, 0, 1) * Math.Clamp(remaining / DISAPPEAR_TIME, 0, 1));
        var low = Maths.SmoothStep(0, 1, Math.Clamp(elapsed / FLIGHT_ETA, 0, 1) * Math.Clamp(remaining / FLIGHT_ETA, 0, 1));
        flightParent.LocalPosition = new Vector3(0, FLIGHT_HEIGHT + FLIGHT_START_END_EXTRA_HEIGHT * (1 - low),
            Maths.Lerp(START_POSITION, LEAVE_POSITION, flightAction.Ratio()));
    }

    protected override void OnLateFrame()
    {
        signs.Switch(camera.Enabled);
        var near = cameraAction.TrueDone() ? controlCamera ? 1 : 0 : Maths.SmoothStep(0, 1, cameraAction.Ratio());
        camera.FieldOfView = 50 - 20 * near;
        cameraParent.LocalAngles = new Vector3(40 - 60 * near, 110 + 40 * near + 35 * arriveAction.Ratio(), 0);
    }

    /// <summary>Lets the player watch from the aircraft.</summary>
    public void ActivateCamera()
    {
        if (!FpsActorController.instance)
            return;
        FpsActorController.instance.SetOverrideCamera(camera);
        cameraAction.Start();
        controlCamera = true;
    }

    /// <summary>Lays smoke, so that nobody on the ground sees who is about to jump.</summary>
    private IEnumerator<Wait> LaySmoke()
    {
        yield return Wait.Seconds(FLIGHT_ETA - SMOKE_APPEAR_BEFORE_DEPLOY_TIME - SMOKE_FIRE_BEFORE_APPEAR_TIME);
        if (fireSmokeParticles)
            fireSmokeParticles.Play();
        if (smokeDeployAudio)
            smokeDeployAudio.Play();
        yield return Wait.Seconds(1);
        if (smokePuffParticles)
            smokePuffParticles.Play();
        for (var i = 0; i < SMOKE_PUFF_COUNT; i++)
        {
            var height = Math.Clamp(0.3f + 0.6f * (1 - (float)i / SMOKE_PUFF_COUNT), 0, 1) * FLIGHT_HEIGHT;
            var place = Transform.Position + SMOKE_SPREAD * Dice.Show.InsideSphere.ToGround().Normalized() + height * Vector3.UnitY;
            smokePuffPrefab.Copy(Object, place, Quaternion.Identity);
            yield return Wait.Frame;
        }
    }
}
