namespace Game;

/// <summary>The experience and rank that the player has earned in all his battles. <see cref="Progress"/> works them out.</summary>
public sealed partial class ActorManager
{
    public int playerLevel = 1, killNumber;
    /// <summary>The experience needed for each level.</summary>
    public int levelExp = 60;
    /// <summary>Keys of the rank names, one for each level from 1.</summary>
    public List<string> militaryRank = [];
    public List<Sprite> militaryRankSprites = [];
}
