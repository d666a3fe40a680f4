namespace Game;

public sealed partial class WeaponManager
{
    /// <summary>The data that menus, loadouts and teams need of a weapon. There is one shared entry for each weapon.</summary>
    public sealed class WeaponEntry
    {
        /// <summary>What bots use a weapon for.</summary>
        public enum LoadoutType { Normal, Stealth, AntiArmor, Repair, ResupplyAmmo, ResupplyHealth, SmokeScreen }
        public enum Distance { Short, Mid, Far, Any, Auto }
        public enum WeaponLevel { A, B, C, D }

        public const float DISTANCE_SHORT = 120, DISTANCE_MID = 500;

        public string name = "Weapon";
        /// <summary>
        /// Content path of the weapon's template. It is loaded only when <see cref="prefab"/> is first used, because menus do not need it.
        /// </summary>
        [ContentName] public string template = "";
        public WeaponSlot slot;
        public int unlockLevel = 1;
        public bool IsSuperMacth, canUseByZombie, hidden;
        public bool usableByAi = true, usableByAiAllowOverride = true, isAvailableByDefault = true;
        /// <summary>A hash of the weapon's name, under which the player's settings store the weapon; −1 until it was computed.</summary>
        public int nameHash = -1;
        public LoadoutType type;
        public Distance distance = Distance.Any;
        public int sortPriority;
        public string[] tags = [];
        /// <summary>
        /// Lengths of the bars that describe the weapon in menus, 0 to 100. They are computed from the weapon when it is first loaded.
        /// </summary>
        public int attackValue, shootSpeedValue, reloadTimeValue, spareAmmoValue;
        public WeaponLevel weaponLevel = WeaponLevel.D;
        public bool isDeafaultWp;
        public int deafaultWpSlot;

        private SceneObject? loaded;

        /// <summary>The original weapon object; soldiers carry copies of it. Loaded when it is first used.</summary>
        public SceneObject? prefab
        {
            get
            {
                if (!loaded && template.Length > 0)
                    prefab = Prepare(Content.Load<Template>(template));
                return loaded;
            }
            set
            {
                loaded = value;
                if (loaded && attackValue + shootSpeedValue + reloadTimeValue + spareAmmoValue == 0 && loaded.Get<Weapon>() is { IsAlive: true } weapon)
                    new WeaponFigures(weapon).Rate(this);
            }
        }

        public override string ToString() => name;

        private static SceneObject? Prepare(Template? template)
        {
            if (template is null)
                return null;
            foreach (var weapon in template.Root.GetAllInChildren<Weapon>(includeInactive: true))
            {
                weapon.OnProjectilePrefabChanged();
                GameManager.SetupWeaponPrefab(weapon);
            }
            return template.Root;
        }
    }

    /// <summary>The weapons with which a soldier spawns.</summary>
    public sealed class LoadoutSet
    {
        public WeaponEntry? primary, secondary, gear1, gear2, gear3;
    }
}
