/*
 * Shows the league's levels, tasks and next weapon, and lets the player claim the weapons. Open
 * reuses the existing window or makes one; OnCreated wires the buttons once, and each OnEnabled
 * hides the panels and calls UpdateWindow. That method redraws everything from the stored
 * experience and claims, so whatever changes them must call it afterwards. One slot index, from 0,
 * runs through slots, weapons and LeagueRules, so their orders must agree.
 */
using static Game.LeagueRules;

namespace Game;

/// <summary>The league's window: ten levels with a weapon each, and the tasks of today that lead to them. It opens over the menu and over matches alike.</summary>
public sealed partial class SuperMatch : FrontScreen
{
    private const int AD_EXPERIENCE = 100;

    private static SuperMatch? instance;

    /// <summary>
    /// The position is the slot of the level that gives the weapon. The English name becomes part
    /// of the key under which a won weapon is stored, so changing one loses track of earlier wins.
    /// </summary>
    private static readonly Phrase[] weapons =
    [
        new("M240重機槍", "M240"), new("鐵鍬", "Spade"), new("MG08-黃金", "MG08-Gold"), new("黃金98K", " 98K-Gold"), new("PPD40-黃金", "PPD40-Gold"),
        new("MP40-黃金", "MP40-Gold"), new("AK47-黃金", "AK-47 Gold"), new("M4A1-黃金", "M4A1-Gold"), new("加特林", "Gatling"), new("黃金喷火器", "Flamethrower-Gold"),
    ];
    public static readonly string[] WeaponCNName = [.. weapons.Select(static name => name.cn)];
    /// <summary>The weapons' English names. Their entries are looked up by these names, so even blanks matter.</summary>
    public static readonly string[] WeaponENName = [.. weapons.Select(static name => name.en)];

    public Image? m_jindutiao, PriceImage, NextWeaponImgae;
    public Text? Exp, NowLv, PriceName, NextWeaponName;
    public SceneObject? m_rewards, m_Tasks, m_adLevelMsgPanel, m_TaskMsgPanel, ShowPrice, NextWeapon, adOffer;
    public Button? Back, PriceButton, singleButton, doubleButton, adButton, adConfirmButton, adCancelButton;
    private readonly List<LeagueReward> slots = [];
    private List<DailyTask> tasks = [];
    /// <summary>
    /// Set when the player asks for a task's reward, and read when he chooses single or double.
    /// </summary>
    private int TaskIndex;

    public static void Open()
    {
        // GiveWay only deactivates the window, so it can be shown again without loading the
        // template.
        if (instance)
            instance.Object.SetActive(true);
        else
            Content.Load<Template>("screens/league/window")?.Make();
    }

    public override void GiveWay() => Object.SetActive(false);

    public override bool StepBack()
    {
        GiveWay();
        return true;
    }

    protected override void OnCreated()
    {
        instance = this;
        Widgets.Fill(this);
        // Grant picks from this list by task number, so the children must stand in the order of
        // their Index.
        tasks = m_Tasks!.GetAllInChildren<DailyTask>(includeInactive: true);
        foreach (var slot in m_rewards!.GetAllInChildren<LeagueReward>(includeInactive: true))
        {
            // A local for each turn, so that every handler keeps its own slot; slots.Count read at
            // the click would be the final count.
            var index = slots.Count;
            slots.Add(slot);
            Widgets.Fill(slot);
            slot.claimButton!.Clicked += () => OnClickGetReward(index);
        }
        Widgets.Fill(NextWeapon!.Get<WeaponInfo>()!);
        Back!.Clicked += GiveWay;
        PriceButton!.Clicked += () =>
        {
            ShowPrice!.SetActive(false);
            UpdateWindow();
        };
        singleButton!.Clicked += OnClickSingleEXP;
        doubleButton!.Clicked += OnClickDoubleEXP;
        adButton!.Clicked += OnClickAdExp;
        adConfirmButton!.Clicked += OnClickConfirmBtn;
        adCancelButton!.Clicked += OnClickCancelBtn;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A panel left open when the window was closed would otherwise reappear with it.
        foreach (var panel in (ReadOnlySpan<SceneObject?>)[m_adLevelMsgPanel, m_TaskMsgPanel, ShowPrice])
            panel!.SetActive(false);
        UpdateWindow();
    }

    public void UpdateWindow()
    {
        var curMacthExp = SuperMacthMangger.GetMacthExp();
        // With 300 experience the bar stands at 300/1350, about 0.22, and the level is 1 + 300/150
        // = 3.
        m_jindutiao!.FillAmount = curMacthExp / (float)FULL;
        Exp!.Value = $"Exp {curMacthExp}/{FULL}";
        NowLv!.Value = $"LV.{LevelAt(curMacthExp)}";
        // Ends one past the highest claimed slot: with slots 0 and 2 claimed it is 3, with none it
        // is 0.
        var next = 0;
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].Show(i, NameOf(i));
            if (IsRewardClaimed(i))
                next = i + 1;
        }
        ShowNext(next);
        adOffer!.SetActive(RewardGate.MustWatch);
    }

    /// <summary>Gives the player the weapon of a level that he has reached.</summary>
    public void OnClickGetReward(int index)
    {
        // ClaimReward stores both the claim and the weapon, or refuses and changes nothing; then
        // no prize is shown.
        if (!ClaimReward(index, WeaponENName[index]))
            return;
        ShowPrice!.SetActive(true);
        PriceImage!.Sprite = slots[index].weapon!.Sprite;
        PriceName!.Value = NameOf(index) + "X1";
        UpdateWindow();
    }

    private static string NameOf(int slot) => weapons[slot].ToString().Trim();

    /// <summary>Shows what the player can win next: the weapon after the last one that was claimed.</summary>
    private void ShowNext(int slot)
    {
        NextWeapon!.SetActive(slot < slots.Count);
        // After the last slot is claimed there is no next weapon, and the lookups below would run
        // out of range.
        if (slot >= slots.Count)
            return;
        if (WeaponManager.instance.allWeapons.Find(entry => entry.name == WeaponENName[slot]) is { } weapon)
            NextWeapon.Get<WeaponInfo>()!.Show(weapon);
        (NextWeaponImgae!.Sprite, NextWeaponName!.Value) = (slots[slot].weapon!.Sprite, NameOf(slot));
    }
}
