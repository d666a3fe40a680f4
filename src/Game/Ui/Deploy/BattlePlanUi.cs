namespace Game;

/// <summary>The map on which the player gives orders to his side before he goes.</summary>
public sealed class BattlePlanUi : Component
{
    public static BattlePlanUi? instance;

    public void ShowCanvas() { }
    public void HideCanvas() { }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
