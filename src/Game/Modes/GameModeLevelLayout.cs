namespace Game;

/// <summary>Who owns which spawn point of a level at the start of one game mode.</summary>
[ForAuthors("Levels")]
public sealed class GameModeLevelLayout : Component
{
    public GameModeType gameMode;
    /// <summary>Points that the layout does not name keep their own default owner, instead of belonging to nobody.</summary>
    public bool useDefaultOwners = true;
    public SpawnPoint[] blueSpawns = [], redSpawns = [], ghostSpawns = [], deactivatedSpawns = [];
}
