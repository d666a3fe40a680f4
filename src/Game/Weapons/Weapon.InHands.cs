namespace Game;

/// <summary>What a soldier does with the weapon that he carries.</summary>
public partial class Weapon
{
    /// <summary>How <see cref="thirdPersonTransform"/> lies in a hand.</summary>
    public Vector3 thirdPersonOffset, thirdPersonRotation = new(0, 0, -90);
    public float thirdPersonScale = 1;
    public bool useParentWeaponSightModes;
    public int activeSightModeIndex;

    /// <summary>The trigger is let go.</summary>
    public void StopFire() => holdingFire = false;
    public void CancelReload() => reloading = false;
    public void InstantlyReload() { }
    public void SwitchFireMode() { }
    public float GetAimFov() => configuration.aimFov;
    /// <summary>The weapon's object was off for a while.</summary>
    public void OnWeaponAnimatorActivated() { }

    public virtual void FindRenderers(bool thirdperson) { }
    public void SetupFirstPerson() { }
    /// <summary>Takes off what only its own user would see.</summary>
    public virtual void CullFpsObjects() { }
    /// <summary>A copy for others to see, without the weapon in it.</summary>
    public SceneObject? CreateTpImposter(out Transform? imposterThirdPersonTransform)
    {
        imposterThirdPersonTransform = null;
        return null;
    }
}
