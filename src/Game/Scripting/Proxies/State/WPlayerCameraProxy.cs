/*
 * Gives scripts control of the player's view by forwarding each call to one of two live objects.
 * Hands, the player's controller, chooses which camera is active and holds the override; Head, the
 * parent of the first-person camera, handles its local pose, recoil, snap, shake and kick. No
 * state is kept here, so effects last as long as those objects make them.
 */
namespace Game;

/// <summary>The camera through which the player sees the battle.</summary>
[Proxy("PlayerCamera")]
public static class WPlayerCameraProxy
{
    /// <summary>
    /// Read anew at each use, so a replaced controller is picked up; the "!" only silences the
    /// compiler, and a null instance still throws when a member is used.
    /// </summary>
    private static FpsActorController Hands => FpsActorController.instance!;
    private static PlayerFpParent Head => PlayerFpParent.instance!;

    public static Vector3 fpCameraLocalPosition { get => Head.fpCamera.Transform.LocalPosition; set => Head.fpCamera.Transform.LocalPosition = value; }
    public static Quaternion fpCameraLocalRotation { get => Head.fpCamera.Transform.LocalRotation; set => Head.fpCamera.Transform.LocalRotation = value; }
    public static Camera? activeCamera => FpsActorController.ActiveCamera;
    public static bool isUsingOverrideCamera => Hands.IsUsingOverrideCamera();
    public static Camera fpCamera => Hands.fpCamera;
    public static Camera tpCamera => Hands.tpCamera;
    public static void FirstPersonCamera() => Hands.FirstPersonCamera();
    public static void ThirdPersonCamera() => Hands.ThirdPersonCamera();
    /// <summary>Shows the battle through a camera of the script's own, until CancelOverrideCamera is called.</summary>
    public static void OverrideActiveCamera(Camera? camera) => Hands.SetOverrideCamera(camera!);
    public static void CancelOverrideCamera() => Hands.LeaveOverrideCamera();
    public static void ResetRecoil() => Head.ResetRecoil();
    public static void ApplyRecoil(Vector3 recoil, bool applyCameraKick) => Head.ApplyRecoil(recoil, applyCameraKick);
    /// <summary>
    /// The last two arguments change places on the way: a script's (2, 8, 0.5) reaches Head as (2,
    /// 0.5, 8).
    /// </summary>
    public static void ApplyWeaponSnap(float magnitude, float frequency, float duration) => Head.ApplyWeaponSnap(magnitude, duration, frequency);
    public static void ApplyScreenshake(float magnitude, int iterations) => Head.ApplyScreenshake(magnitude, iterations);
    /// <summary>Jerks the view by this many degrees for a moment.</summary>
    public static void KickCamera(Vector3 kickEuler) => Head.KickCamera(kickEuler);
}
