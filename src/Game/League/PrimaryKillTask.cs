namespace Game;

/// <summary>A task of the day: enemies killed with the primary weapon.</summary>
public sealed class PrimaryKillTask : DailyTask
{
    public Text? curcurCount;

    protected override int Index => 0;
    protected override void SetText() => curcurCount!.Value = Words("突击步枪击败", SuperMacthMangger.GetPrimaryKillCount(), SuperMacthMangger.PRIMARY_KILLS, "敌人");
}
