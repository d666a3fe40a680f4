namespace Game;

/// <summary>The data that a scripted game mode gets when a point has changed its owner.</summary>
[Proxy("SgmPointCapturedArgs")]
public static class SgmPointCapturedArgsProxy
{
    extension(SgmPointCapturedArgs self)
    {
        public CapturePoint? capturePoint { get => self.capturePoint; set => self.capturePoint = value; }
        public WTeam newOwner { get => self.newOwner; set => self.newOwner = value; }
        public WTeam oldOwner { get => self.oldOwner; set => self.oldOwner = value; }
        public bool initialOwner { get => self.initialOwner; set => self.initialOwner = value; }
    }
}
