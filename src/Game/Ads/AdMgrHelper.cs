namespace Game;

/// <summary>Asks for an advertisement at one of the places of the game.</summary>
public static class AdMgrHelper
{
    /// <returns>Whether one was shown: never in this edition.</returns>
    public static bool ShowADGeneral(int type) => false;
}
