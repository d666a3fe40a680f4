namespace Game;

/// <summary>The map on which the player leads his squad.</summary>
public static class StrategyUi
{
    public enum MarkerType { Attack, Defend, Goto, EnterVehicle }

    public static bool IsOpen() => false;
    public static void Show() { }
    public static void Hide() { }
    public static void SetSquadOrderMarker(Vector3 point, MarkerType type) { }
    public static void HideSquadOrderMarker() { }
}
