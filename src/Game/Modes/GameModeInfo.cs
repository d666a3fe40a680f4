namespace Game;

/// <summary>Marks the bases of a level for modes in which one side attacks and the other defends. None of the game's own modes uses it.</summary>
[ForAuthors("Levels")]
public sealed class GameModeInfo : Component
{
    public static GameModeInfo? instance;

    public SpawnPoint? defenderMainBase, defenderBase2, defenderBase3, attackerBase, kingOfTheHillBase;

    protected override void OnCreated() => instance = this;

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }
}
