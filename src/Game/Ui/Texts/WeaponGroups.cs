namespace Game;

/// <summary>The names of the groups under which menus show weapons. A weapon's tags say to which groups it belongs.</summary>
public static class WeaponGroups
{
    /// <summary>
    /// The tags by which the menus that equip the teams sort weapons. All other tags belong to the lists of the player's own loadout.
    /// </summary>
    public static readonly string[] OfArmies = ["ASSAULT", "MARKSMAN", "CLOSE QUARTERS", "STEALTH", "HANDGUNS", "PDW", "GRENADES", "ANTI ARMOR", "EQUIPMENT"];

    private static readonly Dictionary<string, Phrase> names = new()
    {
        ["ASSAULT"] = new("突击", "Assault"),
        ["MARKSMAN"] = new("精确射手", "Marksman"),
        ["CLOSE QUARTERS"] = new("近距离", "Close quarters"),
        ["STEALTH"] = new("隐蔽", "Stealth"),
        ["HANDGUNS"] = new("手枪", "Handguns"),
        ["PDW"] = new("冲锋手枪", "PDW"),
        ["GRENADES"] = new("手雷", "Grenades"),
        ["ANTI ARMOR"] = new("反装甲", "Anti armor"),
        ["EQUIPMENT"] = new("装备", "Equipment"),
        ["冲锋枪"] = new("衝鋒槍", "Submachine gun"),
        ["突击步枪"] = new("突擊步槍", "Assault riflec"),
        ["狙击枪"] = new("狙擊槍", "Sniper rifle"),
        ["重机枪"] = new("重機槍", "Heavy machine gun"),
        ["限时武器"] = new("限時武器", "Time limited weapon"),
        ["手枪"] = new("手槍", "Pistol"),
        ["发射器"] = new("發射器", "Transmitter and emitter"),
        ["近战"] = new("近戰", "Melee"),
        ["其他1"] = new("其他1", "Other 1"),
        ["其他2"] = new("其他2", "Other 2"),
        ["通行证"] = new("通行證", "League"),
    };

    public static string NameOf(string tag) => names.TryGetValue(tag, out var name) ? name.ToString() : multiLangConst.GetValue(tag);
}
