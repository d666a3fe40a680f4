namespace Game;

/// <summary>The three classes of soldiers. Each may carry other weapons and begins with its own.</summary>
public sealed class ModelPanelUI : Component
{
    private const int CLASSES = 3, SECONDARY_PLACE = 22;
    /// <summary>By class, among all weapons of the game.</summary>
    private static readonly int[] primaryPlaces = [10, 0, 33];

    public Button? model1, model2, model3;

    /// <summary>Who plays for the first time is of the first class.</summary>
    public static void ChooseFirst()
    {
        if (!Preferences.Has("ChoseOne"))
            Store(1);
    }

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        for (var model = 1; model <= CLASSES; model++)
        {
            var chosen = model;
            ButtonOf(model).Clicked += () => Model1(chosen);
        }
    }

    protected override void OnStarted() => ShowChosen();

    /// <summary>Makes the player a soldier of this class, with its first weapons.</summary>
    public void Model1(int index)
    {
        if (index == LoadoutRules.SoldierClass)
            return;
        Store(index);
        var weapons = WeaponManager.instance.weapons;
        StoreWeapon(LoadoutRules.SLOT_PRIMARY, weapons.ElementAtOrDefault(primaryPlaces[index - 1]));
        StoreWeapon(LoadoutRules.SLOT_SECONDARY, weapons.ElementAtOrDefault(SECONDARY_PLACE));
        ShowChosen();
        if (!LoadoutUi.instance)
            return;
        LoadoutUi.instance.FlashWeaopon();
        LoadoutUi.instance.UpdateWeaopns();
    }

    /// <summary>A content that lacks the place leaves the player what he has.</summary>
    private static void StoreWeapon(int slot, WeaponManager.WeaponEntry? entry)
    {
        if (entry is not null)
            LoadoutUi.SaveDefaultSlotEntry(slot, entry);
    }

    private static void Store(int model)
    {
        Preferences.Set("ChoseOne", model);
        Preferences.Set("Customs", model);
        Preferences.Save();
    }

    private void ShowChosen()
    {
        for (var model = 1; model <= CLASSES; model++)
            ButtonOf(model).Transform.Find("Chosen")!.Object.SetActive(model == LoadoutRules.SoldierClass);
    }

    private Button ButtonOf(int model) => (model switch { 1 => model1, 2 => model2, _ => model3 })!;
}
