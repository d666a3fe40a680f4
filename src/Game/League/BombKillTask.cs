namespace Game;

/// <summary>A task of the day: enemies killed by explosives.</summary>
public sealed class BombKillTask : DailyTask
{
    public Text? curcurCount;

    protected override int Index => 1;
    protected override void SetText() => curcurCount!.Value = Words("手雷击败", SuperMacthMangger.GetBombKillCount(), SuperMacthMangger.BOMB_KILLS, "敌人");
}
