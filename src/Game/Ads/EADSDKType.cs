namespace Game;

/// <summary>Kinds of advertisements, by network.</summary>
public enum EADSDKType
{
    GADReward = 101,
}
