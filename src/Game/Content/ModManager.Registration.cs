/*
 * Takes the root object of a freshly opened pack and sorts its content into the manager's lists.
 * LoadBundle calls Register, which looks for each kind of content component and hands its items to
 * RegisterWeapon, RegisterVehicles or RegisterMutator. Mistakes go to Complain, and an item that
 * fails its check is left out while the others are still registered. Complaints and source records
 * rely on currentLoadingMod, so it has to be set before a pack is registered.
 * PreprocessWeaponEntryPrefab also serves weapons that only a DataContainer holds.
 */
namespace Game;

/// <summary>Checks everything that a content pack brings, and adds it to the game's lists.</summary>
public sealed partial class ModManager
{
    private void Register(SceneObject content)
    {
        // A mod may consist of several packs, and this runs once for each. The lists grow with
        // every pack, while the component fields and the required version keep what the last pack
        // with such a component set.
        var mod = currentLoadingMod;
        if (content.Get<WeaponContentMod>() is { IsAlive: true } weapons)
            (mod.weaponContentMod = weapons).weaponEntries.ForEach(RegisterWeapon);
        if (content.Get<VehicleContentMod>() is { IsAlive: true } vehicles)
            RegisterVehicles(mod.vehicleContentMod = vehicles);
        if (content.Get<ActorSkinContentMod>() is { IsAlive: true } clothes)
            foreach (var skin in (mod.skinContentMod = clothes).skins)
            {
                // Outfits are added without a check, unlike weapons, vehicles and mutators.
                actorSkins.Add(skin);
                skinSourceMod[skin] = mod;
            }
        if (content.Get<MutatorContentMod>() is { IsAlive: true } rules)
            (mod.mutatorContentMod = rules).mutators.ForEach(RegisterMutator);
        if (content.Get<RequireGameVersion>() is { IsAlive: true } version)
            mod.requiredGameVersion = version.version;
    }

    private void RegisterWeapon(WeaponManager.WeaponEntry entry)
    {
        // A missing template file is reported by itself and does not reject the weapon; the prefab
        // check below decides that. For the message, "12:rifle" is cut to "rifle".
        var broken = GameManager.Localized("未载入损坏的武器 ", "Did not load broken weapon entry ") + entry.name;
        // The message names the file as its author does, without the number of the pack.
        if (entry.template.Length > 0 && !Content.Has<Template>(entry.template) && entry.template.Split(':')[^1] is var file)
            Complain(GameManager.Localized($"没有文件 {file}.xml", $"there is no file {file}.xml"));
        // A weapon is rejected without a living Weapon component, with a null among its muzzles,
        // or with no muzzles at all although it has a projectile. One with neither muzzles nor
        // projectile passes.
        if (!entry.prefab || entry.prefab.Get<Weapon>() is not { IsAlive: true } weapon)
            Complain(broken + GameManager.Localized("：没有武器模板。", ", the entry has no Weapon prefab."));
        else if (Array.Exists(weapon.configuration.muzzles, muzzle => !muzzle) || weapon.configuration is { muzzles: [], projectilePrefab.IsAlive: true })
            Complain(broken + GameManager.Localized("：有枪口缺失。", ", the weapon has one or more null muzzles."));
        else
        {
            PreprocessWeaponEntryPrefab(entry, currentLoadingMod);
            WeaponManager.instance.allWeapons.Add(entry);
            // The weapon is already in the list here, so a missing sound is reported but the
            // weapon stays usable.
            if (weapon.MissingReport is { } sound)
                Complain(GameManager.Localized($"{entry.name} 没有枪声：缺少 {sound}", $"{entry.name} makes no sound when it fires: there is no {sound}"));
        }
    }

    /// <summary>
    /// Returns a message if an object was one weapon, shot or vehicle by its template already, and got a component of another kind besides.
    /// </summary>
    internal static string? FindSecondKind<T>(T component) where T : Component
    {
        // T decides what counts as one kind. With Weapon as T, a MeleeWeapon that comes after
        // another Weapon on the object is reported, while the first one gets null.
        var first = component.Object.Components.OfType<T>().First();
        if (first == component)
            return null;
        var (name, kind, idle) = (component.Name, first.GetType().Name, component.GetType().Name);
        return GameManager.Localized($"{name}：模板已有 {kind}，另加的 {idle} 不起作用。请基于带有 {idle} 的模板制作。",
            $"{name} has {kind} from its template, and {idle} beside it does nothing. Build it on a template that has {idle}.");
    }

    /// <summary>Makes a mod's weapon ready for play.</summary>
    /// <param name="mod">The mod that the weapon comes from; null if only a script hands it out.</param>
    /// <returns>False if bots were supposed to use the weapon, but cannot.</returns>
    public static bool PreprocessWeaponEntryPrefab(WeaponManager.WeaponEntry entry, ModInformation? mod)
    {
        if (!entry.prefab || entry.prefab.Get<Weapon>() is not { IsAlive: true } weapon)
            return false;
        // This has to come before the check for a third person part, which clears both flags again
        // if that part is missing.
        entry.usableByAi |= entry.usableByAiAllowOverride;
        entry.isAvailableByDefault = true;
        // FindPlace stands first in the condition below, so it also runs for weapons without a
        // mod; only the complaint is limited to mods.
        var tags = string.Join(", ", entry.tags);
        if (!LoadoutRules.FindPlace(entry) && mod is not null)
            instance.Complain(GameManager.Localized($"{entry.name}：没有武器列表使用标签“{tags}”。它现在归入 tags=\"{LoadoutRules.ListOf(entry)}\" 的列表。",
                $"{entry.name}: the tags \"{tags}\" lead into none of the player's lists. It stands in that of tags=\"{LoadoutRules.ListOf(entry)}\" now."));
        var configuration = weapon.configuration;
        if (entry.slot == WeaponManager.WeaponSlot.Primary && configuration.effInfantry == Weapon.Effectiveness.Yes)
            configuration.effInfantry = Weapon.Effectiveness.Preferred;
        var isGood = true;
        if (!weapon.thirdPersonTransform)
        {
            // Without a mod, bots lose the weapon silently and the result stays true.
            if (mod is not null && entry.usableByAi)
            {
                instance.Complain(GameManager.Localized($"{entry.name} 没有第三人称部分，电脑士兵不会使用它。", $"Third Person Transform not setup on {entry.name}, disabling AI from using this weapon."));
                isGood = false;
            }
            entry.usableByAi = entry.usableByAiAllowOverride = false;
        }
        // Only Auto is replaced, so a distance that the author chose is kept. The limits are
        // exclusive: a gun whose range equals DISTANCE_MID becomes Far. Melee weapons are Short
        // whatever their range.
        if (entry.distance == WeaponManager.WeaponEntry.Distance.Auto)
            entry.distance = weapon is MeleeWeapon || configuration.effectiveRange < WeaponManager.WeaponEntry.DISTANCE_SHORT ? WeaponManager.WeaponEntry.Distance.Short
                : configuration.effectiveRange < WeaponManager.WeaponEntry.DISTANCE_MID ? WeaponManager.WeaponEntry.Distance.Mid : WeaponManager.WeaponEntry.Distance.Far;
        if (mod is not null)
            instance.weaponEntrySourceMod[entry] = mod;
        GameManager.SetupRecursiveLayer(entry.prefab.Transform, Projectile.NO_ACTOR_COLLISION_LAYER);
        return isGood;
    }

    private void RegisterVehicles(VehicleContentMod content)
    {
        RegisterBuiltIn();
        // The type of the key picks the overload of GetVehiclePrefab. Only the lists inside the
        // dictionary grow during the loop, never the dictionary itself, which keeps the
        // enumeration valid.
        foreach (var (type, list) in vehiclePrefabs)
            RegisterVehicle(content.GetVehiclePrefab(type), list, vehiclePrefabName);
        foreach (var (type, list) in turretPrefabs)
            RegisterVehicle(content.GetVehiclePrefab(type), list, turretPrefabName);
    }

    private void RegisterVehicle(SceneObject? prefab, List<SceneObject> list, Dictionary<string, List<SceneObject>> names)
    {
        // An empty field is normal, since a pack need not bring every vehicle.
        if (!prefab)
            return;
        // Inactive children are searched as well, so a hidden second Vehicle is also found.
        var vehicles = prefab.GetAllInChildren<Vehicle>(includeInactive: true).ToArray();
        var broken = GameManager.Localized("未载入载具 ", "Did not load vehicle prefab ") + prefab.Name;
        if (prefab.Get<Vehicle>() is not { IsAlive: true } vehicle)
            Complain(broken + GameManager.Localized("：没有 Vehicle 组件。", ", the prefab has no Vehicle component."));
        else if (vehicles.Length > 1)
            Complain(broken + GameManager.Localized("：有多个 Vehicle 组件。", ", the prefab has multiple Vehicle components."));
        else
        {
            list.Add(prefab);
            // The same prefab may fill two fields, such as jeep and quad. It then stands in both
            // lists but has one source record, and TryAdd does not throw on the second.
            vehiclePrefabSourceMod.TryAdd(prefab, currentLoadingMod);
            Enter(names, vehicle, prefab);
            GameManager.SetupVehiclePrefab(prefab);
        }
    }

    private void RegisterMutator(MutatorEntry mutator)
    {
        mutator.sourceMod = currentLoadingMod;
        if (!mutator.mutatorPrefab)
        {
            Complain(GameManager.Localized("无法读取变异规则 ", "Could not load mutator prefab from mutator entry ") + mutator.name);
            return;
        }
        // Outside of testing, a mutator starts switched off at each load. LoadContent notes the
        // enabled ones before it clears the lists, and restores them once all packs are
        // registered.
        mutator.isEnabled = GameManager.IsTestingContentMod();
        SetupMutatorPrefabs(mutator);
        loadedMutators.Add(mutator);
    }
}
