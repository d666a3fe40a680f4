namespace Game;

/// <summary>How a weapon's shots scatter more with each that follows the last.</summary>
public struct WFollowupSpread
{
    public float spreadGain, maxSpreadHip, maxSpreadAim, spreadStayTime, spreadDissipateTime, proneMultiplier;
}
