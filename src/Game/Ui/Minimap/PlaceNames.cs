namespace Game;

/// <summary>How the places of the levels are called on maps and lists. A level names its spawn points by these short names; others have no label.</summary>
public static class PlaceNames
{
    private static readonly Dictionary<string, (string Chinese, string English)> names = new()
    {
        ["11号基地"] = ("11號基地", "Base 11"),
        ["2号公路区"] = ("2號公路區", "Highway 2 area"),
        ["10号码头"] = ("10號碼頭", "Pier 10"),
        ["6号森林小屋"] = ("6號森林小屋", "Cabin Six in the woods"),
        ["4号码头"] = ("4號碼頭", "Pier 4"),
        ["1号指挥所"] = ("1號指揮所", "Command post one"),
        ["3号飞机仓库"] = ("3號飛機倉庫", "Aircraft Depot 3"),
        ["5号树林"] = ("5號樹林", "No.5 forest"),
        ["4号集合点"] = ("4號集合點", "Rendezvous point four"),
        ["9号码头"] = ("9號碼頭", "Pier 9"),
    };

    public static string Of(string shortName) => names.TryGetValue(shortName, out var name) ? GameManager.Localized(name.Chinese, name.English) : "";
}
