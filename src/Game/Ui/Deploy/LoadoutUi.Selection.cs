using static Game.LoadoutRules;
using static Game.WeaponManager;

namespace Game;

/// <summary>Lets the player choose a weapon for one slot, from a list that is shown in place of the map.</summary>
public sealed partial class LoadoutUi
{
    private const int NO_SLOT = -1;
    private static readonly int[] slots = [SLOT_PRIMARY, SLOT_SECONDARY, SLOT_GEAR_1, SLOT_GEAR_2, SLOT_GEAR_3];

    public RectTransform? arsenalInspectorContainer;
    public WeaponSelectionUi? primaryWeaponSelection, secondaryWeaponSelection, gearWeaponSelection;
    public Button? cancelButton, doneButton;
    [State] public int targetSlot = NO_SLOT;
    [State] public WeaponEntry? selectedWeaponEntry;

    public void OpenWeaponSelector(int slot)
    {
        if (targetSlot == slot)
        {
            CancelWeaponSelection();
            return;
        }
        HidePanels();
        KillCamera.Hide();
        targetSlot = slot;
        ShowSelector();
        PanelOf(slot)!.Show(selectedWeaponEntry = InSlot(loadout, slot));
    }

    /// <summary>Called when the player picks a weapon in the list, or none. One that has to be won or earned first is refused until then.</summary>
    public void WeaponSelected(WeaponEntry? entry)
    {
        if (entry is not null && IsToBeWon(entry))
            return;
        if (entry is not null && IsToBeEarned(entry))
        {
            RewardGate.Ask(this, () =>
            {
                RunForever.SetHasWatchAD(entry.name);
                WeaponSelected(entry);
            });
            return;
        }
        selectedWeaponEntry = entry;
        FinalizeSelection();
    }

    /// <summary>Puts the picked weapon into its slot and goes back to the map.</summary>
    public void FinalizeSelection()
    {
        if (targetSlot != NO_SLOT)
        {
            KeepChoice();
            UpdateLoadout();
        }
        CancelWeaponSelection();
    }

    /// <summary>
    /// Puts the picked weapon into its slot, and stores for later lives this slot and those that changed with it. The others are not
    /// stored: they may hold the kit of a class, which is for this life alone.
    /// </summary>
    private void KeepChoice()
    {
        var before = Array.ConvertAll(slots, slot => InSlot(loadout, slot));
        Put(loadout, targetSlot, selectedWeaponEntry);
        foreach (var slot in slots)
            if (slot == targetSlot || InSlot(loadout, slot) != before[slot])
                SaveDefaultSlotEntry(slot, InSlot(loadout, slot));
        // A large piece that is stored in the second slot for gear would push this one out again.
        if (targetSlot == SLOT_GEAR_3 && selectedWeaponEntry is not null && IsLarge(LoadSlotEntry(WeaponSlot.LargeGear, GetSlotName(SLOT_GEAR_2))))
            SaveDefaultSlotEntry(SLOT_GEAR_2, loadout.gear2);
    }

    /// <summary>Closes the list of weapons and shows the map again. The menu has no map: there a list stays open.</summary>
    public void CancelWeaponSelection()
    {
        var last = targetSlot;
        HidePanels();
        SetLoadoutVisible(true);
        targetSlot = NO_SLOT;
        if (IsInMenu)
            OpenWeaponSelector(Math.Max(last, SLOT_PRIMARY));
        else
            ShowSelector();
    }

    /// <summary>Forgets the lists of weapons, which are made anew when they are next opened.</summary>
    public void UpdateWeaopns()
    {
        foreach (var panel in Panels)
            panel!.Forget();
        CancelWeaponSelection();
        UpdateLoadout();
    }

    private WeaponSelectionUi?[] Panels => [primaryWeaponSelection, secondaryWeaponSelection, gearWeaponSelection];

    private WeaponSelectionUi? PanelOf(int slot) => Panels[Math.Min(slot, SLOT_GEAR_1)];

    private void ShowSelector()
    {
        var shown = targetSlot != NO_SLOT;
        MarkTargetSlot();
        SetMinimapVisible(!shown);
        ShowDeployButton();
        cancelButton!.Object.SetActive(InMatch);
        doneButton!.Object.SetActive(!InMatch);
        arsenalInspectorContainer!.Object.SetActive(shown);
    }

    private void HidePanels()
    {
        foreach (var panel in Panels)
            panel!.Hide();
    }
}
