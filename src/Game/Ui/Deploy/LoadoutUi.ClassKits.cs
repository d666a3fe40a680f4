using static Game.LoadoutRules;
using static Game.WeaponManager;

namespace Game;

/// <summary>The kits of the classes: one click gives the player all that a soldier of his class usually carries.</summary>
public sealed partial class LoadoutUi
{
    private const string PISTOL = "手枪", MELEE = "近战";

    /// <summary>
    /// The kit of each class, in the order of the classes: the name of the class, and the tags by which its two weapons are found.
    /// </summary>
    private static readonly (Phrase Name, string Primary, string Secondary)[] classKits =
    [
        (new("侦察兵", "Scout"), "冲锋枪", PISTOL),
        (new("突击兵", "Assault"), "突击步枪", PISTOL),
        (new("爆破手", "Demolition"), "突击步枪", "发射器"),
        (new("狙击手", "Sniper"), "狙击枪", PISTOL),
        (new("机枪手", "Machine gunner"), "重机枪", PISTOL),
        (new("医疗兵", "Medic"), "冲锋枪", PISTOL),
    ];

    public Button? classKitButton;
    /// <summary>The text that names the class whose kit the button gives.</summary>
    public Text? HintText;
    /// <summary>Whether the player goes into his next life with a kit.</summary>
    private bool hasKit;

    /// <summary>
    /// Gives the player the usual weapons of his class, a blade, rounds and bandages for one life. His own choice comes back afterwards.
    /// </summary>
    public void SeleWeapon()
    {
        if (ClassKit is not { } kit)
            return;
        loadout = new LoadoutSet
        {
            primary = LoadTagEntry(kit.Primary),
            secondary = LoadTagEntry(kit.Secondary),
            gear1 = LoadTagEntry(MELEE),
            gear2 = UsualGear(WeaponEntry.LoadoutType.ResupplyAmmo),
            gear3 = UsualGear(WeaponEntry.LoadoutType.ResupplyHealth),
        };
        hasKit = true;
        CancelWeaponSelection();
        UpdateLoadout();
    }

    private void EndKit(ActorSpawned life)
    {
        if (hasKit && !life.Actor.aiControlled)
            LoadInitialLoadout();
    }

    /// <summary>The first weapon with this tag that the player may take.</summary>
    public static WeaponEntry? LoadTagEntry(string tag) => GetWeaponByTag(tag).Find(IsAvailable);

    private static (Phrase Name, string Primary, string Secondary)? ClassKit =>
        SoldierClass >= 1 && SoldierClass <= classKits.Length ? classKits[SoldierClass - 1] : null;

    private void ShowClassKit()
    {
        classKitButton!.Object.SetActive(InMatch && ClassKit is not null);
        if (ClassKit is { } kit)
            HintText!.Value = GameManager.Localized($"{kit.Name}标准装备", $"{kit.Name} kit");
    }
}
