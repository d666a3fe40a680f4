namespace Game;

/// <summary>One side of the campaign may act now.</summary>
public readonly record struct CampaignTurnBegan(int Turn, int Team);
