namespace Game;

/// <summary>Kinds of advertisements, whatever the network.</summary>
public enum EADStyle { None = -1, Banner, Interstitial, RewardVideo, FullScreenVideo }
