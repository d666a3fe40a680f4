/*
 * Freezes the facts about one place at the moment a WorldState is built, for the heuristics to
 * weigh. The constructor counts battalions on the place and next to it; WorldState then fills in
 * the four distances, for which the states of all places must already exist. Later changes on the
 * map do not show here.
 */
namespace Game;

public partial class WorldState
{
    /// <summary>What the computer opponent knows about one place. Distances are −1 where no way leads.</summary>
    public sealed class LevelState
    {
        public readonly LevelClickable level;
        public readonly bool isEnemy, isNeutral, isMine;
        public readonly int adjacentEnemyCount, adjacentFriendlyCount, adjacentUntappedFriendlyCount;
        public readonly int soldierCount, untappedSoldiers, friendlySoldierCount;
        public readonly bool recruitAvailable;
        /// <summary>
        /// Still 0 until FindLevelDistances has run; an early 0 says nothing about how near
        /// anything is.
        /// </summary>
        public int myArmyDistance, enemyArmyDistance, myHqDistance, enemyHqDistance;

        public LevelState(LevelClickable level)
        {
            this.level = level;
            var campaign = CampaignBase.instance;
            isNeutral = level.owner == -1;
            isEnemy = level.owner == campaign.playerTeam;
            isMine = !isNeutral && !isEnemy;
            soldierCount = level.soldiers.Count;
            // For a place that is not his, the three members set here keep their defaults, false
            // and 0.
            if (isMine)
            {
                recruitAvailable = level.CanRecruit() && campaign.CanAffordTransaction(campaign.aiTeam, level.recruitCostType, level.recruitCost);
                friendlySoldierCount = soldierCount;
                untappedSoldiers = level.UntappedSoldierCount();
            }
            foreach (var neighbour in level.GetConnectedLevels())
                if (neighbour.owner == campaign.playerTeam)
                    adjacentEnemyCount += neighbour.soldiers.Count;
                else if (neighbour.owner == campaign.aiTeam)
                {
                    adjacentFriendlyCount += neighbour.soldiers.Count;
                    adjacentUntappedFriendlyCount += neighbour.UntappedSoldierCount();
                }
        }

        /// <summary>
        /// Battalions on the place weigh fully, enemies next door half: 4 fresh neighbours against
        /// 3 defenders and 2 nearby enemies give 4 − (1 + 3) = 0.
        /// </summary>
        public float AttackScore() => adjacentUntappedFriendlyCount - (adjacentEnemyCount * 0.5f + soldierCount);
        public bool CanReachBeforeEnemy() => enemyArmyDistance >= myArmyDistance;
        public bool HasUntappedSoldiers() => untappedSoldiers > 0;
    }
}
