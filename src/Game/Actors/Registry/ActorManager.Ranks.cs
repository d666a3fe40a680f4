namespace Game;

// What the player has reached over all his battles; Progress counts it.
public sealed partial class ActorManager
{
    public int playerLevel = 1, killNumber;
    /// <summary>Experience for one level.</summary>
    public int levelExp = 60;
    /// <summary>Keys of the rank names, one for each level from 1.</summary>
    public List<string> militaryRank = [];
    public List<Sprite> militaryRankSprites = [];
}
