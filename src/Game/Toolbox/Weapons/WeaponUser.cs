namespace Game;

/// <summary>Base of things other than soldiers that hold a weapon and want to feel its recoil.</summary>
[ForAuthors("Weapons")]
public class WeaponUser : Component
{
    public virtual void ApplyRecoil(Vector3 impulse) { }
}
