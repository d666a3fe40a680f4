namespace Game;

/// <summary>Battalions of both sides have met in the campaign: the player has to say who fights this battle.</summary>
public readonly record struct CampaignBattleOffered(LevelClickable Place, int Attacker, int Attackers);
