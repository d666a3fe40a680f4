namespace Game;

/// <summary>Shows the dead player who killed him.</summary>
public static class KillCamera
{
    public static void Hide() { }
}
