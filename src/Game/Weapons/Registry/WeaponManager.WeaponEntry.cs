namespace Game;

public sealed partial class WeaponManager
{
    /// <summary>A weapon as menus, loadouts and teams know it; all of them share the one record.</summary>
    public sealed class WeaponEntry
    {
        /// <summary>What bots use a weapon for.</summary>
        public enum LoadoutType { Normal, Stealth, AntiArmor, Repair, ResupplyAmmo, ResupplyHealth, SmokeScreen }
        public enum Distance { Short, Mid, Far, Any, Auto }
        public enum WeaponLevel { A, B, C, D }

        public const float DISTANCE_SHORT = 120, DISTANCE_MID = 500;

        public string name = "Weapon";
        /// <summary>Where <see cref="prefab"/> is read from when somebody first asks for it: menus do not need it.</summary>
        [ContentName] public string template = "";
        public WeaponSlot slot;
        public int unlockLevel = 1;
        public bool IsSuperMacth, canUseByZombie, hidden;
        public bool usableByAi = true, usableByAiAllowOverride = true, isAvailableByDefault = true;
        /// <summary>
        /// A number worked out from the weapon's name, which the player's settings store in place of the name; −1 until it was worked out.
        /// </summary>
        public int nameHash = -1;
        public LoadoutType type;
        public Distance distance = Distance.Any;
        public int sortPriority;
        public string[] tags = [];
        /// <summary>The weapon's bars in menus, 0 to 100; worked out from the weapon itself when they are first asked for.</summary>
        public int attackValue, shootSpeedValue, reloadTimeValue, spareAmmoValue;
        public WeaponLevel weaponLevel = WeaponLevel.D;
        public bool isDeafaultWp;
        public int deafaultWpSlot;

        private SceneObject? loaded;

        /// <summary>The weapon of which soldiers get copies.</summary>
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

    /// <summary>The weapons that a soldier takes into a life.</summary>
    public sealed class LoadoutSet
    {
        public WeaponEntry? primary, secondary, gear1, gear2, gear3;
    }
}
