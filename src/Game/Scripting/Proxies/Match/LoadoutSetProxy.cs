/*
 * Passes a script's reads and writes of the weapon slots straight to the game's LoadoutSet, with
 * no copy in between.
 */
namespace Game;

/// <summary>The weapons that a soldier takes along when he comes to life.</summary>
[Proxy("LoadoutSet")]
public static class LoadoutSetProxy
{
    extension(WeaponManager.LoadoutSet self)
    {
        // Nil is allowed here and in the four slots below, so whoever reads a slot must allow for
        // it.
        public WeaponManager.WeaponEntry? primary { get => self.primary; set => self.primary = value; }
        public WeaponManager.WeaponEntry? secondary { get => self.secondary; set => self.secondary = value; }
        public WeaponManager.WeaponEntry? gear1 { get => self.gear1; set => self.gear1 = value; }
        public WeaponManager.WeaponEntry? gear2 { get => self.gear2; set => self.gear2 = value; }
        public WeaponManager.WeaponEntry? gear3 { get => self.gear3; set => self.gear3 = value; }
    }

    [Constructor] public static WeaponManager.LoadoutSet New() => new();
}
