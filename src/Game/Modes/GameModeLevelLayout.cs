namespace Game;

/// <summary>Who owns which spawn point of a level at the start of one game mode.</summary>
[ForAuthors("Levels")]
public sealed class GameModeLevelLayout : Component
{
    public GameModeType gameMode;
    /// <summary>Whether points that this layout does not name keep their own default owner; otherwise they belong to nobody.</summary>
    public bool useDefaultOwners = true;
    public SpawnPoint[] blueSpawns = [], redSpawns = [], ghostSpawns = [], deactivatedSpawns = [];
}
