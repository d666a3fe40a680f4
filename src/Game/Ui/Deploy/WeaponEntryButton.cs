namespace Game;

/// <summary>One weapon in a list: looked at closely under the pointer, taken by a click.</summary>
public sealed class WeaponEntryButton : Component, IPointerEnterHandler, IPointerExitHandler
{
    private WeaponSelectionUi panel = null!;
    private WeaponManager.WeaponEntry entry = null!;

    public void SetEntry(WeaponSelectionUi list, WeaponManager.WeaponEntry shown)
    {
        (panel, entry) = (list, shown);
        Get<Button>()!.Clicked += () => LoadoutUi.instance!.WeaponSelected(shown);
    }

    public void OnPointerEnter(PointerEvent pointer) => panel.Look(entry);
    public void OnPointerExit(PointerEvent pointer) => panel.Look(null);
}
