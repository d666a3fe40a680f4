namespace Game;

/// <summary>Announces captures: what is said and played when a point changes hands.</summary>
public abstract partial class GameModeBase
{
    private static readonly Phrase[] ownWords =
    [
        new("方已經佔領據點 ", "has taken the position "),
        new("方主力軍佔領據點 ", "The main force to occupy the stronghold "),
        new("方坦克部隊佔領據點 ", "Square tank troops occupy the stronghold"),
        new("方側翼小隊佔領據點 ", "Square flanks take the position"),
        new("方炮擊小分隊佔領據點 ", "The team was bombarded to take the position"),
    ];

    private static readonly Phrase[] enemyWords =
    [
        new("方炮擊小分隊佔領據點 ", "Fang has taken the position"),
        new("方佔領北側據點 ", "Fang takes the northern position"),
        new("方主力部隊佔領據點 ", "The main force of the party occupied the stronghold"),
        new("方側翼小隊佔領據點 ", "Square flanks take the position"),
        new("方裝甲部隊佔領據點 ", "Square armored forces occupy the position"),
    ];

    private static readonly Dictionary<string, Phrase> placeNames = new()
    {
        ["11号基地"] = new("11號基地", "Base 11"),
        ["2号公路区"] = new("2號公路區", "Highway 2 area"),
        ["10号码头"] = new("10號碼頭", "Pier 10"),
        ["6号森林小屋"] = new("6號森林小屋", "Cabin Six in the woods"),
        ["4号码头"] = new("4號碼頭", "Pier 4"),
        ["1号指挥所"] = new("1號指揮所", "Command post one"),
        ["3号飞机仓库"] = new("3號飛機倉庫", "Aircraft Depot 3"),
        ["5号树林"] = new("5號樹林", "No.5 forest"),
        ["4号集合点"] = new("4號集合點", "Rendezvous point four"),
        ["9号码头"] = new("9號碼頭", "Pier 9"),
    };

    /// <summary>The name that players read for a spawn point; empty if it has none.</summary>
    public static string ShowSpawn(string shortName) =>
        placeNames.TryGetValue(shortName, out var name) ? name : "";

    /// <summary>The name under which players know a spawn point: the game's own name for it, or the one that the author of a map gave it.</summary>
    public static string PlaceName(string shortName) => ShowSpawn(shortName) is { Length: > 0 } known ? known : multiLangConst.GetValue(shortName);

    private void ChangeOwner(PointChangedOwner change)
    {
        CapturePointChangedOwner(change.Point, change.PreviousOwner, change.IsFirstOwner);
        if (!change.IsFirstOwner && change.PreviousOwner >= 0)
            CheckSide(change.PreviousOwner);
    }

    /// <summary>Announces a capture in words and music.</summary>
    public virtual void CapturePointChangedOwner(CapturePoint capturePoint, int oldOwner, bool initialOwner)
    {
        var team = capturePoint.owner;
        if (initialOwner || team is not (0 or 1))
            return;
        OverlayUi.OverlayAction(5);
        var isOwn = GameManager.IsPlayersSide(team);
        MusicCollider.ChangeBgm(isOwn ? MusicPlayer.Captured : MusicPlayer.Lost);
        ref var turn = ref isOwn ? ref RunForever.ins.OwnerPatyWord : ref RunForever.ins.EmyPatyWord;
        OverlayUi.ShowOverlayText(CaptureText(team, turn, capturePoint.shortName), 3.5f);
        turn = turn >= 4 ? 0 : turn + 1;
    }

    internal static string CaptureText(int team, int turn, string shortName)
    {
        var isOwn = GameManager.IsPlayersSide(team);
        var phrase = (isOwn ? ownWords : enemyWords)[turn];
        var close = !isOwn && turn > 0 && GameManager.gameLanguage != "cn" ? " </color>" : "</color>";
        return Spaced(GameManager.GetTeamName(team)) + Spaced(multiLangConst.GetValue(phrase)) + ColorScheme.RichTextColorTagOfTeam(team)
            + multiLangConst.GetValue(PlaceName(shortName)) + close;
    }

    /// <summary>Makes words ready for more to follow: adds a space, except in Chinese, which needs none.</summary>
    private static string Spaced(string words) => GameManager.gameLanguage == "cn" || words.EndsWith(' ') ? words : words + " ";
}
