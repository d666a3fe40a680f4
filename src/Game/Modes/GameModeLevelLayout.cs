namespace Game;

/// <summary>Sets who owns which spawn point of a level when a match in one game mode begins.</summary>
[ForAuthors("Levels")]
public sealed class GameModeLevelLayout : Component
{
    public GameModeType gameMode;
    /// <summary>Whether points that are not listed here keep their usual owner; otherwise they belong to nobody.</summary>
    public bool useDefaultOwners = true;
    public SpawnPoint[] blueSpawns = [], redSpawns = [], ghostSpawns = [], deactivatedSpawns = [];
}
