namespace Game;

/// <summary>Base class for objects other than soldiers that carry a weapon and react to its recoil.</summary>
[ForAuthors("Weapons")]
public class WeaponUser : Component
{
    public virtual void ApplyRecoil(Vector3 impulse) { }
}
