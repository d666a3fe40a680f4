namespace Game;

/// <summary>Shows an object, such as a laser or the cover of a sight, only while a weapon is aimed, or only while it is not.</summary>
[ForAuthors("Weapons")]
public sealed class ActivateWhenAimingWeapon : Component
{
    public Weapon weapon = null!;
    /// <summary>If true, the object is shown while the weapon is not aimed; if false, while it is.</summary>
    public bool invertActivation;
    public SceneObject objectToActivate = null!;

    protected override void OnLateFrame() => objectToActivate.SetActive((weapon.unholstered && weapon.aiming) != invertActivation);
}
