namespace Game;

/// <summary>A battle that waits for the player's decision: to fight it, to let it be fought, or to call it off.</summary>
public static class StartBattleUi
{
    private static LevelClickable? targetLevel;

    public static bool canCancel { get; private set; }
    public static bool canAutoResolve { get; private set; }

    public static void ShowBattleUi(LevelClickable attackedLevel, int attackers, bool canCancel, bool canAutoResolve)
    {
        targetLevel = attackedLevel;
        (StartBattleUi.canCancel, StartBattleUi.canAutoResolve) = (canCancel, canAutoResolve);
    }

    public static void HideBattleUi() => targetLevel = null;

    public static bool IsOpen() => targetLevel;

    public static void StartBattle()
    {
        if (targetLevel)
            ConquestCampaign.instance.StartBattle(targetLevel!);
    }

    public static void AutoBattle()
    {
        ConquestCampaign.instance.ResolveBattleResult(ConquestCampaign.instance.AutoBattle());
        HideBattleUi();
    }

    [ResetsStatics]
    private static void Reset() => (targetLevel, canCancel, canAutoResolve) = (null, false, false);
}
