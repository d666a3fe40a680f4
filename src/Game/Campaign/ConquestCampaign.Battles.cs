/*
 * Carries an attack from the offer of a battle to its outcome on the map. SetupBattle remembers
 * the attackers and their target; then StartBattle launches a real match, or AutoBattle rolls a
 * result. ResolveBattleResult turns a BattleResult into casualties and perhaps a new owner.
 * SetupBattle must come first, since the other steps read the fields it fills. The result must be
 * applied before the turn passes, because the attacker is taken to be the team whose turn it is.
 */
namespace Game;

/// <summary>
/// Handles the campaign's battles. When a march meets the enemy, a battle waits until the player fights it or has it decided on the map.
/// </summary>
public partial class ConquestCampaign
{
    private const int AUTO_BATTLE_ATTACKER_BASE_HEALTH = 16, AUTO_BATTLE_DEFENDER_BASE_HEALTH = 20, AUTO_BATTLE_AI_BONUS_HEALTH = 3;

    [State] public List<SoldierMiniature> attackingSoldiers = [];
    [State] public LevelClickable attackDestination = null!;
    /// <summary>
    /// Strengths at the time of SetupBattle; SetGameParameters hands them to the match.
    /// </summary>
    [State] public int attackingSoldierCount, defendingSoldierCount;

    /// <summary>
    /// Needs at least one attacker, as the first one tells the team.
    /// </summary>
    public void SetupBattle(List<SoldierMiniature> attackers, LevelClickable destination, bool canCancel, bool canAutoResolve)
    {
        // A copy, so that removing the dead later does not shorten the caller's list.
        attackingSoldiers = [.. attackers];
        attackDestination = destination;
        (attackingSoldierCount, defendingSoldierCount) = (attackers.Count, destination.soldiers.Count);
        StartBattleUi.ShowBattleUi(destination, attackers.Count, canCancel, canAutoResolve);
        MatchEvents.Raise(new CampaignBattleOffered(destination, attackers[0].team, attackers.Count));
    }

    /// <summary>Sets up the battle that the player fights himself.</summary>
    public void StartBattle(LevelClickable level)
    {
        // Must precede StartLevelClickable, which writes the state to the file and starts the
        // level.
        cachedState!.SaveConquestAttackSource(attackingSoldiers);
        StartLevelClickable(level);
    }

    /// <summary>
    /// Called from StartLevelClickable before the match is saved and started. Battalions are
    /// indexed by team, 0 or 1, so 1 - attacker is the defender.
    /// </summary>
    protected override void SetGameParameters(GameModeParameters parameters)
    {
        var attacker = GetCurrentTeamIndex();
        parameters.useConquestRules = true;
        parameters.balance = 0.5f;
        (parameters.actorCount, parameters.hasExplicitActorCount) = (60, true);
        parameters.reverseMode = attacker == 1;
        parameters.nightMode = UsingTurnPhases() && GetCurrentTurnPhase().nightTime;
        (parameters.conquestBattalions[attacker], parameters.conquestBattalions[1 - attacker]) = (attackingSoldierCount, defendingSoldierCount);
    }

    public static bool PauseAiExecution() => StartBattleUi.IsOpen();

    /// <summary>
    /// Decides a battle by chance, without playing it. Each hit, on either side, does as much damage as there are defending battalions.
    /// </summary>
    public BattleResult AutoBattle()
    {
        var attacker = attackingSoldiers[0].team;
        var isAiAttack = attacker == aiTeam;
        // The bonus goes to the computer's side whichever role it has: 19 against 20 when it
        // attacks, 16 against 23 when it defends.
        var attackerHealth = AUTO_BATTLE_ATTACKER_BASE_HEALTH + (isAiAttack ? AUTO_BATTLE_AI_BONUS_HEALTH : 0);
        var defenderHealth = AUTO_BATTLE_DEFENDER_BASE_HEALTH + (isAiAttack ? 0 : AUTO_BATTLE_AI_BONUS_HEALTH);
        var (attackers, defenders) = (attackingSoldiers.Count, attackDestination.soldiers.Count);
        var (attackerLeft, defenderLeft) = (attackerHealth, defenderHealth);
        // A hit costs one side at most one battalion, so both can never reach 0 together.
        while (attackers >= 1 && defenders >= 1)
        {
            if (Dice.Game.Range(0, 1000) <= 499)
                Hit(ref attackers, ref attackerLeft, attackerHealth, defenders);
            else
                Hit(ref defenders, ref defenderLeft, defenderHealth, defenders);
        }
        var result = new BattleResult { winningTeam = attackers == 0 ? 1 - attacker : attacker, gameModeSupportsBattalions = true };
        (result.remainingBattalions[attacker], result.remainingBattalions[1 - attacker]) = (attackers, defenders);
        return result;

        static void Hit(ref int battalions, ref int left, int health, int damage)
        {
            // Surplus damage is lost: with 16 health and 3 defenders, a battalion falls at the
            // sixth hit (16 − 18 = −2), and the next starts at 16 again.
            left -= damage;
            if (left > 0)
                return;
            battalions--;
            left = health;
        }
    }

    public void ResolveBattleResult(BattleResult result)
    {
        var attacker = GetCurrentTeamIndex();
        // Without battalion counts in the result, the winner keeps everyone and the loser nobody.
        var (attackersLeft, defendersLeft) = result.gameModeSupportsBattalions
            ? (result.remainingBattalions[attacker], result.remainingBattalions[1 - attacker])
            : result.winningTeam == attacker ? (attackingSoldiers.Count, 0) : (0, attackDestination.soldiers.Count);
        while (attackingSoldiers.Count > Math.Max(attackersLeft, 0))
        {
            attackingSoldiers[0].Die();
            attackingSoldiers.RemoveAt(0);
        }
        // Nothing is removed here directly: the loop ends because Die shortens the place's list.
        while (attackDestination.soldiers.Count > Math.Max(defendersLeft, 0))
            attackDestination.soldiers[0].Die();
        // If any defender is left, the place keeps its owner and the attackers stay where they
        // are.
        if (result.winningTeam == attacker && !attackDestination.HasAnySoldiers())
        {
            attackDestination.SetOwner(attacker);
            foreach (var soldier in attackingSoldiers)
                soldier.TransitionToLevel(attackDestination, useArcTransition: true);
        }
        // Survivors are spent whether they moved in or not.
        foreach (var soldier in attackingSoldiers)
            soldier.SetTapped(true);
        // The place may have changed hands, so incomes are recounted before saving.
        UpdateAllResourcesAndGains();
        // A lost battle stays lost, even for those who end the program now.
        AutoSave(startBattle: false);
    }
}
