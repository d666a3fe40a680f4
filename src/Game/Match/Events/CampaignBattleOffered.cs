namespace Game;

/// <summary>
/// Battalions of both sides have met in the campaign: the player has to decide whether he fights this battle himself. <see cref="Attacker"/>
/// is the attacking team, <see cref="Attackers"/> the number of its battalions.
/// </summary>
public readonly record struct CampaignBattleOffered(LevelClickable Place, int Attacker, int Attackers);
