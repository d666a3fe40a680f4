namespace Game;

/// <summary>
/// Lets the player choose one of the three classes of soldiers. Each may carry other weapons and begins with its own. The second and the
/// third are locked until the player unlocks them.
/// </summary>
public sealed class ModelPanelUI : Component
{
    private const int CLASSES = 3, SECONDARY_PLACE = 22;

    public static ModelPanelUI? instance;

    /// <summary>The default primary weapon of each class, as its number in the list of all weapons.</summary>
    private static readonly int[] primaryPlaces = [10, 0, 33];

    public Button? model1, model2, model3;
    /// <summary>Buttons that lie over the second and the third class while these are locked.</summary>
    public Button? Unlock1, Unlock2;
    /// <summary>The question whether to unlock a class, for a player who has chosen a locked one.</summary>
    public SceneObject? Sceneslogin;
    public Button? yes, no;

    /// <summary>Chooses the first class for whoever plays for the first time.</summary>
    public static void ChooseFirst()
    {
        if (!Preferences.Has("ChoseOne"))
            Store(1);
    }

    /// <summary>Whether a class is still locked. The first one never is.</summary>
    public static bool IsLocked(int model) => model > 1 && Preferences.Get(LockOf(model), 0) == 0;

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        Unlock1!.Clicked += () => Unlock(2);
        Unlock2!.Clicked += () => Unlock(3);
        yes!.Clicked += () => Answer(opens: true);
        no!.Clicked += () => Answer(opens: false);
        for (var model = 1; model <= CLASSES; model++)
        {
            var chosen = model;
            ButtonOf(model).Clicked += () => Model1(chosen);
        }
    }

    protected override void OnStarted()
    {
        Sceneslogin!.SetActive(false);
        ShowChosen();
    }

    /// <summary>Whether the chosen class is unlocked. If not, the player is asked whether to unlock it.</summary>
    public static bool MayDeploy()
    {
        if (!instance || !IsLocked(LoadoutRules.SoldierClass))
            return true;
        if (!LoadoutUi.IsOpen())
            LoadoutUi.Show(tactics: false);
        instance.Sceneslogin!.SetActive(true);
        return false;
    }

    /// <summary>Closes the question about a locked class. False when it was not open.</summary>
    public static bool LeaveQuestion()
    {
        if (!instance || !instance.Sceneslogin!.IsActive)
            return false;
        instance.Sceneslogin.SetActive(false);
        return true;
    }

    private void Answer(bool opens)
    {
        Sceneslogin!.SetActive(false);
        if (opens)
            Unlock(LoadoutRules.SoldierClass);
        else
            Model1(1);
    }

    private void Unlock(int model) => RewardGate.Ask(this, () =>
    {
        Preferences.Set(LockOf(model), 1);
        Preferences.Save();
        ShowChosen();
    });

    private static string LockOf(int model) => $"Unlock{model - 1}";

    /// <summary>Makes the player a soldier of this class, with its default weapons.</summary>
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

    /// <summary>Stores a weapon for a slot. Without an entry nothing is stored: content with fewer weapons leaves the player what he has.</summary>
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
        Unlock1!.Object.SetActive(IsLocked(2));
        Unlock2!.Object.SetActive(IsLocked(3));
    }

    private Button ButtonOf(int model) => (model switch { 1 => model1, 2 => model2, _ => model3 })!;
}
