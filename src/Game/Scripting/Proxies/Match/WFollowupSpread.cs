namespace Game;

/// <summary>Settings for how a weapon's shots scatter more and more while it goes on firing.</summary>
public struct WFollowupSpread
{
    public float spreadGain, maxSpreadHip, maxSpreadAim, spreadStayTime, spreadDissipateTime, proneMultiplier;
}
