/*
 * Turns pushes into short movements of the weapon and the view. ApplyRecoil and Shake push two
 * springs, which MoveShoulder advances in each physics step and reads together with WeaponSnap.
 * The view's jerk takes another path: KickCamera stores its strength and starts a timer, from
 * which GetKickLocalEuler works out the angles for LeanHead. While a shake runs, the screenshake
 * flag keeps recoil from replacing its kicks.
 */
namespace Game;

/// <summary>How recoil, hits and explosions shake the player's weapon and view.</summary>
public sealed partial class PlayerFpParent
{
    private const float POSITION_SPRING = 150, POSITION_DRAG = 10, MAX_POSITION_OFFSET = 0.2f;
    private const float ROTATION_SPRING = 70, ROTATION_DRAG = 6, MAX_ROTATION_OFFSET = 15, ROTATION_IMPULSE_GAIN = 100;
    private const int SPRING_ITERATIONS = 8, MOST_SHAKES = 15;
    private const float CAMERA_KICK_MULTIPLIER = 0.7f, SCREENSHAKE_WEAPON_SHAKE = 0.1f, SCREENSHAKE_ITERATION_TIME = 0.17f, STRONGEST_SHAKE = 50;

    private readonly Spring positionSpring = new(POSITION_SPRING, POSITION_DRAG, MAX_POSITION_OFFSET, SPRING_ITERATIONS);
    private readonly Spring rotationSpring = new(ROTATION_SPRING, ROTATION_DRAG, MAX_ROTATION_OFFSET, SPRING_ITERATIONS);
    private Vector3 kickEuler;
    private TimedAction fpKickAction = new(0.2f), weaponSnapAction = new(0.5f);
    private float weaponSnapMagnitude = 0.5f, weaponSnapFrequency = 5;
    private bool screenshake;
    private Routine? screenshakeCoroutine;

    /// <summary>Pushes the weapon in the player's hands, as firing it does.</summary>
    /// <param name="impulse">The push, in the weapon's local space.</param>
    /// <param name="kickCamera">Whether the player's view jerks, too.</param>
    public void ApplyRecoil(Vector3 impulse, bool kickCamera = true)
    {
        positionSpring.AddVelocity(impulse);
        var turn = new Vector3(impulse.Z, impulse.X, -impulse.X);
        // The further the weapon is already displaced, the more a push turns it: at rest the
        // factor is 0.1 × 100 = 10, at an offset of 0.2 it is 1.1 × 100 = 110. The impulse above
        // changed only the velocity, so it does not count here yet.
        rotationSpring.AddVelocity(turn * ((positionSpring.position.Length() / MAX_POSITION_OFFSET + 0.1f) * ROTATION_IMPULSE_GAIN));
        if (kickCamera && !screenshake)
            KickCamera(turn);
    }

    public void KickCamera(Vector3 kick)
    {
        kickEuler = kick * CAMERA_KICK_MULTIPLIER;
        fpKickAction.Start();
    }

    /// <summary>Makes the weapon jump in the hands and swing back.</summary>
    public void ApplyWeaponSnap(float magnitude, float duration, float frequency)
    {
        weaponSnapAction.StartLifetime(duration);
        (weaponSnapMagnitude, weaponSnapFrequency) = (magnitude, frequency);
    }

    private float WeaponSnap()
    {
        if (weaponSnapAction.TrueDone())
            return 0;
        var r = weaponSnapAction.Ratio();
        // Zero at both ends: the sine at the start, 1 − r at the end. With magnitude 0.5 and
        // frequency 5, halfway gives 0.5 × 0.5 × sin(1.5) ≈ 0.25.
        return weaponSnapMagnitude * (1 - r) * MathF.Sin(weaponSnapFrequency * r * (1 - r + 0.1f));
    }

    /// <summary>Shakes the player's view as in an earthquake. Does nothing if there is no player.</summary>
    public static void ShakePlayer(float magnitude, int iterations)
    {
        if (instance)
            instance.ApplyScreenshake(magnitude, iterations);
    }

    public void ApplyScreenshake(float magnitude, int iterations)
    {
        // Two shakes at once would both push, and the first to end would clear the flag under the
        // other.
        Stop(screenshakeCoroutine);
        screenshakeCoroutine = Run(Shake(Math.Clamp(magnitude, 0, STRONGEST_SHAKE), Math.Clamp(iterations, 1, MOST_SHAKES)));
    }

    private IEnumerator<Wait> Shake(float magnitude, int iterations)
    {
        screenshake = true;
        for (var left = iterations; left > 0; left--)
        {
            // Fades in equal parts: magnitude 6 in 3 iterations gives 6, 4 and 2.
            var strength = magnitude * left / iterations;
            positionSpring.AddVelocity(Dice.Game.InsideSphere * (strength * SCREENSHAKE_WEAPON_SHAKE));
            KickCamera(Dice.Game.InsideSphere * strength);
            yield return Wait.Seconds(SCREENSHAKE_ITERATION_TIME);
        }
        screenshake = false;
    }

    public void ResetRecoil()
    {
        positionSpring.Reset();
        rotationSpring.Reset();
        // A stopped Shake does not reach its last line, so the flag is cleared here; left set, it
        // would keep recoil from kicking the view.
        screenshake = false;
        StopRoutines();
    }

    public void ResetCameraOffset() => fpCamera.Transform.ResetLocal();

    public Vector3 GetSpringLocalPosition() => positionSpring.position;
    public Vector3 GetSpringLocalEuler(bool includeCameraKick) => rotationSpring.position + (includeCameraKick ? GetKickLocalEuler() : Vector3.Zero);
    /// <summary>
    /// Half a sine wave: the kick is strongest halfway through its time and back at zero at the
    /// end.
    /// </summary>
    public Vector3 GetKickLocalEuler() => fpKickAction.TrueDone() ? Vector3.Zero : kickEuler * MathF.Sin(MathF.PI * fpKickAction.Ratio());
}
