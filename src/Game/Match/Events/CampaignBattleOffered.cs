namespace Game;

/// <summary>Battalions of the campaign have met: the player has to say who fights this battle.</summary>
public readonly record struct CampaignBattleOffered(LevelClickable Place, int Attacker, int Attackers);
