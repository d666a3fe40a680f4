/*
 * Turns the player's keys and touch buttons into the answers that his soldier asks for, such as
 * whether he fires, aims or reloads, and passes the results on to the view. Most of the answers
 * share one gate, HandsAreFree, so a free cursor, a kick or the end of the game stops them
 * together. UpdateView turns and leans the camera, while UpdateAim works out the mouse speed from
 * the weapon in use and starts or stops aiming. A change of weapon resets the zoom and dresses the
 * new arms, where the side's sleeves go on before the outfit.
 */
using static Game.KestinInput;

namespace Game;

/// <summary>How the player aims, fires and reloads, and how fast his view turns meanwhile.</summary>
public sealed partial class FpsActorController
{
    private const float BASE_SENSITIVITY = 4, DEFAULT_FOV = 60, DEFAULT_ZOOM_FOV = 45, CAMERA_RETURN_SPEED = 400;
    private const float AUTO_SHOT_RANGE = 200, AUTO_SHOT_RANGE_AIMING = 1000;

    /// <summary>Whether the weapon fires by itself, because an enemy is in front of the muzzle.</summary>
    [State] public bool AutoShot;
    /// <summary>Mask of the layers that stop the ray with which automatic fire looks for an enemy.</summary>
    public int autoShotMaskk = -1;
    /// <summary>
    /// UpdateAim overwrites this on each call, so a value set elsewhere lasts only until then.
    /// </summary>
    [State] public float mouseSensitivity;
    /// <summary>The sleeves of the player's side. They replace the arms that come with each weapon and seat.</summary>
    public Model? sleeves;

    private bool HandsAreFree => !IsCursorFree() && kickAction.TrueDone() && !GameManager.gameOver;

    public override Vector3 FacingDirection() => fpCamera.Transform.Forward;
    public override Vector2 AimInput() => InputAimerAixs.GetAixsDelta();
    public override float RangeInput() => HandsAreFree && !inPhotoMode ? Input.WheelDelta.Y * 5 : 0;
    /// <summary>
    /// Automatic fire passes the same gates as the button. UpdateBody restarts
    /// sprintCannotFireAction during a sprint, so the weapon stays blocked for another 0.2 seconds
    /// after it.
    /// </summary>
    public override bool Fire() => (InputFire.IsPressed || AutoShot) && HandsAreFree && sprintCannotFireAction.TrueDone() && !IsSprinting();
    /// <summary>
    /// IsSprinting asks this method, so aiming ends a sprint. Asking IsSprinting here in turn would
    /// never return.
    /// </summary>
    public override bool Aiming() => InputFireStare.isPressed && HandsAreFree && !actor.IsSwimming() && !actor.parachuteDeployed;
    public override bool Reload() => (GetButton(KeyBinds.Reload) || InputReload.IsPressed) && HandsAreFree;
    public override bool SwitchFireMode() => GetButtonDown(KeyBinds.FireMode);
    /// <summary>
    /// The modifier key is needed only for the wheel; the scope key works alone.
    /// </summary>
    public override bool NextSightMode() => GetButtonDown(KeyBinds.NextScope) || GetButton(KeyBinds.ScopeModifier) && Input.WheelDelta.Y > 0;
    public override bool PreviousSightMode() => GetButtonDown(KeyBinds.PreviousScope) || GetButton(KeyBinds.ScopeModifier) && Input.WheelDelta.Y < 0;

    public bool IsReloading() => actor.activeWeapon is { IsAlive: true } weapon && weapon.GetActiveSubWeapon().reloading;
    public bool WeaponIsOnCooldown() => actor.activeWeapon is { IsAlive: true } weapon && weapon.GetActiveSubWeapon().CoolingDown();

    public override void SwitchedToWeapon(Weapon? weapon)
    {
        fpParent.SetAimFov(weapon ? weapon.GetActiveSubWeapon().GetAimFov() : DEFAULT_ZOOM_FOV, forceReset: true);
        if (weapon && weapon.arms)
            PutOnSleeves(weapon.arms, weapon.allowArmMeshReplacement);
    }

    /// <summary>Gives the player's first-person arms the sleeves of his side, or those of the outfit that it wears.</summary>
    internal void PutOnSleeves(SkinnedRenderer arms, bool allowMesh = true)
    {
        // This has to come before Wear, which takes the mesh it finds as the one to go back to.
        if (sleeves is not null && allowMesh)
            arms.Mesh = Array.Find(sleeves.Nodes, node => node.IsSkinned)?.Mesh;
        Wear(arms, ActorManager.SkinOf(actor.team)?.armSkin, allowMesh);
    }

    private void Wear(SkinnedRenderer limb, ActorSkin.MeshSkin? skin, bool allowMesh = true)
    {
        if (skin is null)
            return;
        var usual = limb.Mesh;
        ActorManager.ApplyOverrideSkinnedMesh(limb, skin, actor.team);
        // The outfit's mesh stays only if it has one and the weapon allows it. Otherwise the
        // earlier mesh returns after the skin was applied.
        if (skin.mesh is null || !allowMesh)
            limb.Mesh = usual;
    }

    public override void ChangeAimFieldOfView(float fov) => fpParent.SetAimFov(fov);

    public override void ApplyRecoil(Vector3 impulse)
    {
        fpParent.ApplyRecoil(impulse);
        if (actor.activeWeapon is { IsAlive: true, configuration: var weapon })
            fpParent.ApplyWeaponSnap(weapon.snapMagnitude, weapon.snapDuration, weapon.snapFrequency);
    }

    /// <summary>Slows the mouse down with the field of view: through a scope the view turns as much slower as the scope magnifies.</summary>
    internal static float GetSensitivityMultiplierFromFov(float fov) => Math.Clamp(fov / DEFAULT_FOV, 0, 1);

    private void UpdateView()
    {
        controller.SetMouseEnabled(!IsCursorFree() && IsMouseLookEnabled());
        // With the view locked, the camera swings back to straight ahead at a steady speed,
        // whatever the frame rate.
        if (!IsMouseLookEnabled() && place.mouseViewLocked)
            fpCameraRoot.LocalRotation = Maths.TurnTowards(fpCameraRoot.LocalRotation, Quaternion.Identity, CAMERA_RETURN_SPEED * Clock.FrameTime);
        if (fpLightIntensity)
            fpLightIntensity.isInShadow = !GameManager.IsInSunlight(fpCamera.Transform.Position + fpCamera.Transform.Forward * 0.5f);
        fpParent.lean = Maths.MoveTowards(fpParent.lean, Lean(), LEAN_SPEED * Clock.FrameTime);
    }

    private void UpdateAim()
    {
        // Each of these restarts the delay, so it can run out only while the player lies prone and
        // neither aims, fires, reloads nor waits for the weapon.
        if (actor.IsAiming() || actor.stance != Actor.Stance.Prone || GetButton(KeyBinds.Fire) || InputFire.IsPressed || IsReloading() || WeaponIsOnCooldown())
            fpParent.proneCrawlAction.Start();
        var (factor, setting) = (BASE_SENSITIVITY, OptionSlider.Id.MouseSensitivity);
        if (actor.activeWeapon is { IsAlive: true } weapon && weapon.GetActiveSubWeapon() is var mode && mode.ShouldUseFineAim())
        {
            // A scope camera counts with twice its field of view: at 10 degrees the multiplier is
            // 20 / 60, and the factor falls from 4 to about 1.33.
            factor *= GetSensitivityMultiplierFromFov(mode.renderTextureCamera ? 2 * mode.renderTextureCamera.FieldOfView : mode.GetAimFov());
            if (mode.aiming)
                factor *= mode.configuration.aimSensitivityMultiplier;
            // The player's separate sniper setting replaces the usual one only while he really
            // aims, not as soon as he holds such a weapon.
            if (mode.aiming && (mode.HasScopeObject() || mode.configuration.forceSniperAimSensitivity))
                setting = OptionSlider.Id.SniperSensitivity;
        }
        mouseSensitivity = Options.GetScaledMouseSensitivity(setting) * factor;
        controller.SetMouseSensitivity(mouseSensitivity);
        if (actor.IsAiming())
            fpParent.Aim();
        else
            fpParent.StopAim();
    }

    /// <summary>
    /// The ray starts at the muzzle but follows the camera's direction. Only its first hit counts,
    /// so a wall in between prevents the shot. The actor is sought from the root of what was hit,
    /// and must be alive and on another team.
    /// </summary>
    private bool SeesEnemyAtMuzzle() =>
        actor.activeWeapon is { IsAlive: true, configuration.autoFireSuport: true } weapon
        && Physics.Raycast(weapon.CurrentMuzzle().Position, FacingDirection(), out var hit, InputFireStare.isPressed ? AUTO_SHOT_RANGE_AIMING : AUTO_SHOT_RANGE, autoShotMaskk)
        && hit.Collider.Transform.Root.Object.GetInChildren<Actor>() is { IsAlive: true, health: > 0 } target && target.team != actor.team;
}
