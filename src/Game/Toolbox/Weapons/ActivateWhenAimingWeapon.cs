namespace Game;

/// <summary>Shows an object only while a weapon is aimed, or only while it is not: a laser, a cover on a sight.</summary>
[ForAuthors("Weapons")]
public sealed class ActivateWhenAimingWeapon : Component
{
    public Weapon weapon = null!;
    /// <summary>Whether the object is shown only while the weapon is not aimed, instead of only while it is.</summary>
    public bool invertActivation;
    public SceneObject objectToActivate = null!;

    protected override void OnLateFrame() => objectToActivate.SetActive((weapon.unholstered && weapon.aiming) != invertActivation);
}
