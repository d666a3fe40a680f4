namespace Game;

/// <summary>Names the bases of a level for modes in which one side attacks and the other defends.</summary>
public sealed class GameModeInfo : Component
{
    public static GameModeInfo? instance;

    public SpawnPoint? defenderMainBase, defenderBase2, defenderBase3, attackerBase, kingOfTheHillBase;

    protected override void OnCreated() => instance = this;
}
