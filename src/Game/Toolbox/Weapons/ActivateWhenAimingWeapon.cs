namespace Game;

/// <summary>Shows an object only while a weapon is aimed, or only while it is not.</summary>
public sealed class ActivateWhenAimingWeapon : Component
{
    public Weapon? weapon;
    public bool invertActivation;
    public SceneObject? objectToActivate;

    protected override void OnLateFrame()
    {
        try
        {
            objectToActivate!.SetActive((weapon!.unholstered && weapon.aiming) != invertActivation);
        }
        catch (Exception failure)
        {
            ModManager.HandleModException(failure);
        }
    }
}
