namespace Game;

/// <summary>The state of one campaign: what is saved, and what must outlive the scenes of its battles.</summary>
public sealed partial class CampaignState
{
    public bool isPlayerTurn;
    /// <summary>The number of the current turn; −1 until the first one begins.</summary>
    public int turnNumber = -1;
    public LevelState[] levels = [];
    public bool isInBattle;
    public string battleDestinationLevelClickable = "";
    /// <summary>For each attacking battalion the place that it came from.</summary>
    public string[] conquestBattleSourceLevelClickables = [];
    /// <summary>How the last battle ended, until the map takes the result over; null while the battle is undecided.</summary>
    public BattleResult? battleResult;
    public ConquestTeamResources[] resources = [new(), new()];
    public TechStatus[] teamTechStatus = [new(), new()];
    public AiState ai = new();

    public struct LevelState
    {
        public string objectName;
        public int owner, battalions, tappedBattalions, remainingRecruits;
        public bool moveAgain;
    }

    public void CacheState(CampaignBase campaign, bool startBattle)
    {
        levels =
        [..
            from level in campaign.levels
            select new LevelState
            {
                objectName = level.Name, owner = level.owner, battalions = level.soldiers.Count,
                tappedBattalions = level.soldiers.Count(soldier => soldier.isTapped),
                remainingRecruits = level.remainingRecruits, moveAgain = level.moveAgain,
            }];
        isInBattle = startBattle;
    }

    public void SaveStartLevelClickable(LevelClickable level) => battleDestinationLevelClickable = level.Name;

    public void SaveConquestAttackSource(List<SoldierMiniature> attackingSoldiers) =>
        conquestBattleSourceLevelClickables = [.. attackingSoldiers.Select(soldier => soldier.level.Name)];
}
