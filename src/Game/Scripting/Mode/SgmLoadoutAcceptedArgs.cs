namespace Game;

/// <summary>Tells a scripted mode that the player has chosen his weapons.</summary>
public sealed class SgmLoadoutAcceptedArgs
{
    public bool firstTime;
}
