namespace Game;

/// <summary>
/// How much the spread of a weapon grows while it keeps firing. Scripts get a copy: change it, then assign it to the weapon again.
/// </summary>
[Proxy("FollowupSpread")]
public static class WFollowupSpreadProxy
{
    extension(ref WFollowupSpread self)
    {
        public float spreadGain { get => self.spreadGain; set => self.spreadGain = value; }
        public float maxSpreadHip { get => self.maxSpreadHip; set => self.maxSpreadHip = value; }
        public float maxSpreadAim { get => self.maxSpreadAim; set => self.maxSpreadAim = value; }
        public float spreadStayTime { get => self.spreadStayTime; set => self.spreadStayTime = value; }
        public float spreadDissipateTime { get => self.spreadDissipateTime; set => self.spreadDissipateTime = value; }
        public float proneMultiplier { get => self.proneMultiplier; set => self.proneMultiplier = value; }
    }

    [Constructor] public static WFollowupSpread New() => default;
}
