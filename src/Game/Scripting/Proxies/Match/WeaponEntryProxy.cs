namespace Game;

/// <summary>A kind of weapon that soldiers can choose.</summary>
[Proxy("WeaponEntry")]
public static class WeaponEntryProxy
{
    extension(WeaponManager.WeaponEntry self)
    {
        public string name => self.name;
        public WeaponManager.WeaponSlot slot => self.slot;
        public WeaponManager.WeaponEntry.Distance distance => self.distance;
        public WeaponManager.WeaponEntry.LoadoutType type => self.type;
        public string[] tags => self.tags;
        public bool isUsableByAi => self.usableByAi;

        /// <summary>Makes a copy of the weapon that is only for show and cannot fire.</summary>
        public SceneObject? InstantiateImposter(Vector3 position, Quaternion rotation)
        {
            var root = self.prefab!.Get<Weapon>()!.CreateTpImposter(out var seen);
            if (!seen)
                return null;
            seen.SetParent(null);
            seen.SetPlace(position, rotation);
            if (root is { IsAlive: true })
                root.Destroy();
            return seen.Object;
        }
    }
}
