namespace Game;

/// <summary>What a soldier carries in his five slots, and what is in his hands.</summary>
public partial class Actor
{
    private const float BOT_WITHOUT_EQUIPMENT_CHANCE = 0.3f;

    /// <summary>The weapon in the soldier's hands, or the one that he fires from his seat; null when it is put away.</summary>
    [State] public Weapon? activeWeapon;
    /// <summary>The five slots: primary weapon, secondary weapon and three for other equipment.</summary>
    public readonly Weapon?[] weapons = new Weapon?[5];
    /// <summary>For each slot, the equipment that the soldier will get in one of the next frames. Emptying the slot cancels that, too.</summary>
    private readonly WeaponManager.WeaponEntry?[] awaitedGear = new WeaponManager.WeaponEntry?[5];
    [State] public int activeWeaponSlot;
    [State] public bool wasFiring, aiming;
    /// <summary>Whether a bot takes all of his equipment with him; usually he leaves some of it behind.</summary>
    [State] public bool takesAllEquipment;
    [State] public bool hasAmmoBox, hasMedipack, hasRepairTool, hasSmokeScreen;
    [State] public int ammoBoxSlot, medipackSlot, repairToolSlot, smokeScreenSlot;
    private TimedAction aimingAction = new(0.2f);
    /// <summary>The copies of the player's weapons that others see in his hands, and that his shadow shows.</summary>
    private readonly Dictionary<Weapon, Renderer[]> weaponImposterRenderers = [];

    public void SpawnLoadoutWeapons(WeaponManager.LoadoutSet? loadout)
    {
        hasAmmoBox = hasMedipack = hasRepairTool = hasSmokeScreen = false;
        for (var slot = 0; slot < weapons.Length; slot++)
            DropWeapon(slot);       // scripts may spawn a soldier who is still alive
        Array.Clear(weapons);
        activeWeapon = null;
        if (loadout is null)
            return;
        SpawnWeapon(loadout.primary, 0);
        SpawnWeapon(loadout.secondary, 1);
        SwitchToFirstAvailableWeapon();
        (awaitedGear[2], awaitedGear[3], awaitedGear[4]) = (loadout.gear1, loadout.gear2, loadout.gear3);
        if ((loadout.gear1 ?? loadout.gear2 ?? loadout.gear3) is not null)
            Run(EquipGear());
    }

    /// <summary>
    /// Gives the soldier his equipment, one piece in each frame, so that the game does not stutter when many soldiers appear at once.
    /// </summary>
    private IEnumerator<Wait> EquipGear()
    {
        for (var slot = 2; slot < awaitedGear.Length; slot++)
        {
            yield return Wait.EndOfFrame;
            TakeUpGear(slot);
        }
        FillEmptyHands();
    }

    private void TakeUpGear(int slot)
    {
        if (awaitedGear[slot] is not { } entry)
            return;
        awaitedGear[slot] = null;
        SpawnWeapon(entry, slot);
    }

    /// <summary>Takes over what another soldier carried, with its ammunition and the weapon that he had in his hands.</summary>
    public void TakeOverWeapons(Actor former)
    {
        for (var slot = 0; slot < weapons.Length; slot++)
        {
            TakeUpGear(slot);
            if (weapons[slot] is not { IsAlive: true } own || former.weapons[slot] is not { IsAlive: true } his)
                continue;
            (own.ammo, own.spareAmmo) = (his.ammo, his.spareAmmo);
            own.OnAmmoChanged();
            if (his == former.activeWeapon && own != activeWeapon)
                SwitchWeapon(slot);
        }
    }

    /// <summary>
    /// Puts a new weapon into a slot. Bots often go without weapons other than their primary one, but they always get repair tools.
    /// </summary>
    public Weapon? SpawnWeapon(WeaponManager.WeaponEntry? entry, int slotNumber)
    {
        weapons[slotNumber] = null;
        if (entry is null || !entry.prefab || aiControlled && !takesAllEquipment && entry.slot != WeaponManager.WeaponSlot.Primary && entry.type != WeaponManager.WeaponEntry.LoadoutType.Repair
            && Dice.Game.Chance(BOT_WITHOUT_EQUIPMENT_CHANCE))
            return null;
        var made = aiControlled && entry.prefab.Get<Weapon>() is { IsAlive: true } whole ? whole.CopyForBot() : entry.prefab.Copy();
        made.Name = entry.name;
        if (made.Get<Weapon>() is not { IsAlive: true } weapon)
        {
            Log.Error($"{entry.name}: its template is no weapon");
            made.Destroy();
            return null;
        }
        weapon.weaponEntry = entry;
        if (aiControlled)
            weapon.CullFpsObjects();
        PlaceInThirdPerson(weapon);
        if (!aiControlled)
            weapon.SetupFirstPerson();
        weapon.FindRenderers(thirdperson: aiControlled);
        weapon.Equip(this);
        made.Transform.SetParent(controller.WeaponParent(), keepPlace: false);
        made.Transform.ResetLocal();
        (weapon.slot, weapon.ammo) = (slotNumber, weapon.configuration.ammo);
        weapons[slotNumber] = weapon;
        if (weapon.IsToggleable())
            return weapon;
        made.SetActive(false);
        NoteEquipment(entry.type, slotNumber);
        return weapon;
    }

    /// <summary>Puts a weapon into the soldier's hands as others see them: bots hold the weapon itself, the player a copy.</summary>
    private void PlaceInThirdPerson(Weapon weapon)
    {
        var grip = weapon.thirdPersonTransform;
        if (!grip)
            return;
        if (!aiControlled)
        {
            var imposter = weapon.CreateTpImposter(out grip);
            if (!imposter || !grip)
                return;
            imposter.Transform.SetParent(controller.TpWeaponParent(), keepPlace: false);
            imposter.Transform.ResetLocal();
            foreach (var collider in imposter.GetAllInChildren<Collider>(includeInactive: true))
                collider.Enabled = false;
            var renderers = imposter.GetAllInChildren<Renderer>(includeInactive: true).ToArray();
            foreach (var renderer in renderers)
                renderer.Shadows = ShadowMode.Only;
            imposter.SetActive(false);
            weaponImposterRenderers[weapon] = renderers;
        }
        weapon.PutInHand(grip);
    }

    private void NoteEquipment(WeaponManager.WeaponEntry.LoadoutType type, int slot)
    {
        switch (type)
        {
            case WeaponManager.WeaponEntry.LoadoutType.Repair: (hasRepairTool, repairToolSlot) = (true, slot); break;
            case WeaponManager.WeaponEntry.LoadoutType.ResupplyAmmo: (hasAmmoBox, ammoBoxSlot) = (true, slot); break;
            case WeaponManager.WeaponEntry.LoadoutType.ResupplyHealth: (hasMedipack, medipackSlot) = (true, slot); break;
            case WeaponManager.WeaponEntry.LoadoutType.SmokeScreen: (hasSmokeScreen, smokeScreenSlot) = (true, slot); break;
        }
    }

    /// <summary>Puts a new weapon into a slot, in place of the one that is there.</summary>
    /// <param name="autoEquip">Whether the soldier takes it in hand, whatever he holds now.</param>
    public Weapon? EquipNewWeaponEntry(WeaponManager.WeaponEntry? entry, int slotNumber, bool autoEquip)
    {
        var takesInHand = CanUnholsterWeapon() && (autoEquip || slotNumber == activeWeaponSlot);
        DropWeapon(slotNumber);
        var weapon = SpawnWeapon(entry, slotNumber);
        if (takesInHand && weapon && !weapon.IsToggleable())
        {
            HolsterActiveWeapon();
            activeWeaponSlot = slotNumber;
            Unholster(weapon);
        }
        else if (takesInHand)
        {
            FillEmptyHands();
        }
        return weapon;
    }

    /// <summary>
    /// Gives the soldier a weapon for his first slot and takes it in hand. Its spare ammunition is rounded to whole magazines.
    /// </summary>
    public void EquipWithWholeMagazines(WeaponManager.WeaponEntry entry)
    {
        if (EquipNewWeaponEntry(entry, 0, autoEquip: true) is not { IsAlive: true, configuration: { spareAmmo: > 0, ammo: > 0 } rounds })
            return;
        rounds.spareAmmo = rounds.ammo * (int)MathF.Round(rounds.spareAmmo / (float)rounds.ammo);
        AmmoChanged();
    }

    /// <summary>
    /// Makes a soldier with empty hands take up the weapon that he had last, or his first one if that is gone. Called whenever his hands are
    /// free again.
    /// </summary>
    internal void FillEmptyHands()
    {
        if (activeWeapon || !CanUnholsterWeapon())
            return;
        if (weapons[activeWeaponSlot] is { IsAlive: true } last && !last.IsToggleable())
            Unholster(last);
        else
            SwitchToFirstAvailableWeapon();
    }

    public void SwitchToFirstAvailableWeapon()
    {
        var slot = Array.FindIndex(weapons, static weapon => weapon && !weapon.IsToggleable());
        if (slot < 0)
            return;
        activeWeaponSlot = slot;
        Unholster(weapons[slot]!);
    }

    public void Unholster(Weapon weapon)
    {
        weapon.Object.SetActive(true);
        activeWeapon = weapon;
        weapon.Unholster();
        controller.SwitchedToWeapon(weapon);
        if (!isRendered || distanceCull)
            weapon.Hide();
        animator.SetFloat("pose type", weapon.configuration.pose);
        animator.SetTrigger("unholster");
        TellPlayer(PlayerChanged.Part.Weapon);
        UpdateAmmoUi();
        UpdateScopeUi();
    }

    public void HolsterActiveWeapon()
    {
        if (!activeWeapon)
            return;
        activeWeapon.Holster();
        activeWeapon = null;
        controller.SwitchedToWeapon(null);
    }

    public void DropWeapon(int slot)
    {
        awaitedGear[slot] = null;
        var weapon = weapons[slot];
        if (!weapon)
            return;
        weapons[slot] = null;
        weapon.Transform.SetParent(null);
        weaponImposterRenderers.Remove(weapon);
        if (activeWeapon == weapon)
            activeWeapon = null;
        weapon.Drop();
    }

    /// <summary>Takes the weapon of a slot in hand. If he holds it already, its fire mode changes; equipment that is worn is put on or off.</summary>
    public void SwitchWeapon(int slot)
    {
        if (seat && slot < seat.weapons.Length)
            TakeInHand(seat.weapons[slot]);
        else if (CanUnholsterWeapon() && HasWeaponInSlot(slot) && TakeInHand(weapons[slot]!))
            activeWeaponSlot = slot;
    }

    private bool TakeInHand(Weapon weapon)
    {
        if (weapon is ToggleableItem item)
        {
            item.Toggle(ignoreCooldown: false);
            return false;
        }
        if (weapon == activeWeapon)
        {
            SwitchFireMode();
            return false;
        }
        HolsterActiveWeapon();
        Unholster(weapon);
        return true;
    }

    public void NextWeapon() => StepWeapon(1);
    public void PreviousWeapon() => StepWeapon(-1);

    private void StepWeapon(int way)
    {
        var hasMounted = seat && seat.weapons.Length > 0;
        if (!hasMounted && !CanUnholsterWeapon())
            return;
        Weapon?[] choice = hasMounted ? seat!.weapons : weapons;
        var from = hasMounted ? Math.Max(seat!.ActiveWeaponSlot(), 0) : activeWeaponSlot;
        for (var i = 1; i < choice.Length; i++)
        {
            var slot = (from + way * i + choice.Length) % choice.Length;
            if (choice[slot] is not { IsAlive: true } weapon || weapon.IsToggleable())
                continue;
            SwitchWeapon(slot);
            return;
        }
    }

    public bool HasWeaponInSlot(int i) => weapons[i];
    public bool HasUnholsteredWeapon() => activeWeapon;

    public bool CanUnholsterWeapon() => !dead && !fallenOver && !ladder && !immersedInWater && (!seat || seat.CanUsePersonalWeapons());
    public bool CanFireWeapon() => !fallenOver && !ladder && (!seat || seat.CanUsePersonalWeapons() || seat.HasAnyMountedWeapons());
    public bool CanReload() => !dead && !fallenOver;

    private void UpdateHands()
    {
        aiming = !fallenOver && (controller.Aiming() || !aimingAction.TrueDone()) && (!activeWeapon || activeWeapon.CanBeAimed());
        if (activeWeapon)
            UpdateWeapon(activeWeapon);
        else
            wasFiring = false;
    }

    private void UpdateWeapon(Weapon weapon)
    {
        var fires = CanFireWeapon() && controller.Fire();
        if (fires)
        {
            weapon.Fire(controller.FacingDirection(), controller.UseMuzzleDirection(), false);
            bonusSprintSpeedAction.StartLifetime(BONUS_SPRINT_SPEED_CHARGE_TIME);
        }
        else if (wasFiring)
        {
            weapon.StopFire();
        }
        if (controller.SwitchFireMode())
            SwitchFireMode();
        wasFiring = fires;

        var mode = weapon.GetActiveSubWeapon();
        if ((controller.NextSightMode() ? mode.NextSightMode() : controller.PreviousSightMode() && mode.PreviousSightMode()) && !aiControlled)
        {
            UpdateScopeUi();
            controller.ChangeAimFieldOfView(mode.GetAimFov());
        }
        if (mode.aiming != aiming)
        {
            mode.SetAiming(aiming);
            if (aiming)
                aimingAction.Start();
        }
        if (controller.Reload() && CanReload())
            weapon.Reload(false);
    }

    public void SwitchFireMode()
    {
        if (!activeWeapon)
            return;
        var before = activeWeapon.GetActiveSubWeapon();
        activeWeapon.SwitchFireMode();
        var mode = activeWeapon.GetActiveSubWeapon();
        if (mode == before)
            return;
        controller.SwitchedToWeapon(mode);
        if (!aiControlled)
            UpdateScopeUi();
    }

    public virtual void ApplyRecoil(Vector3 impulse) => controller.ApplyRecoil(impulse);

    public void SetImposterShadowMode(ShadowMode mode)
    {
        foreach (var renderers in weaponImposterRenderers.Values)
            foreach (var renderer in renderers)
                renderer.Shadows = mode;
    }

    public void SetImposterRenderingEnabled(bool enabled)
    {
        foreach (var renderers in weaponImposterRenderers.Values)
            foreach (var renderer in renderers)
                renderer.Enabled = enabled;
    }
}
