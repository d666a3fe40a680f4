namespace Game;

[Proxy("Ladder")]
public static class LadderProxy
{
    extension(Ladder self)
    {
        public float height => self.height;
        public Vector3 topPosition => self.GetTopPosition();
        public Vector3 bottomPosition => self.GetBottomPosition();
        /// <summary>The position of somebody who has just left the ladder at its top.</summary>
        public Vector3 topExitPosition => self.GetTopExitPosition();
        public Vector3 bottomExitPosition => self.GetBottomExitPosition();
    }
}
