namespace Game;

/// <summary>Tells a scripted mode that the player has chosen his weapons.</summary>
[Proxy("SgmLoadoutAcceptedArgs")]
public static class SgmLoadoutAcceptedArgsProxy
{
    extension(SgmLoadoutAcceptedArgs self)
    {
        public bool firstTime { get => self.firstTime; set => self.firstTime = value; }
    }
}
