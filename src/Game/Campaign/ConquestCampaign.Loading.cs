/*
 * Rebuilds the map from a saved state, place by place. If the state was saved in a battle, the
 * attackers are then picked from the rebuilt battalions and the result is applied, so the places
 * have to be filled first.
 */
namespace Game;

/// <summary>Continues a campaign, from its file or after a battle.</summary>
public partial class ConquestCampaign
{
    protected override void OnStateWasLoaded(CampaignState state)
    {
        LoadState(state);
        UpdateAllResourcesAndGains();
    }

    private void LoadState(CampaignState state)
    {
        // Names serve as keys, so two places with the same name would throw here.
        var places = levels.ToDictionary(level => level.Name);
        foreach (var saved in state.levels.Where(saved => saved.owner >= 0))
        {
            var level = places[saved.objectName];
            level.SetOwner(saved.owner);
            for (var i = 0; i < saved.battalions && level.HasEmptySoldierSlot(); i++)
                InstantiateSoldierMiniature(level, saved.owner, playAnimation: false);
            // The state holds only a count, so the first battalions are tapped: with 3 battalions
            // and 2 tapped, the third can still act.
            foreach (var soldier in level.soldiers.Take(saved.tappedBattalions))
                soldier.SetTapped(true);
            level.remainingRecruits = saved.remainingRecruits;
            level.SetMoveAgainEnabled(saved.moveAgain);
        }
        if (state.isInBattle)
            FinishBattle(state, places);
    }

    /// <summary>Takes over the result of a battle. One that was left without a result is lost for the player, whoever attacked.</summary>
    private void FinishBattle(CampaignState state, Dictionary<string, LevelClickable> places)
    {
        var result = state.battleResult ?? new BattleResult { winningTeam = aiTeam };
        (state.isInBattle, state.battleResult) = (false, null);
        attackDestination = places[state.battleDestinationLevelClickable];
        attackingSoldiers = [];
        foreach (var source in state.conquestBattleSourceLevelClickables)
            if (places.TryGetValue(source, out var level) && level.soldiers.Find(soldier => !soldier.isTapped) is var soldier && soldier)
            {
                // Tapping makes the next search skip this battalion, so a place listed twice sends
                // two different ones.
                soldier.SetTapped(true);
                attackingSoldiers.Add(soldier);
            }
        ResolveBattleResult(result);
        BattleResult.PopResult();
    }
}
