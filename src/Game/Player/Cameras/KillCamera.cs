namespace Game;

/// <summary>Shows the dead player who killed him.</summary>
public static class KillCamera
{
    public static void RenderKillCamera(Actor target) { }
    public static void Show(Actor killer, string info) { }
    public static void ShowSuicide() { }
    public static void Hide() { }
}
