namespace Game;

/// <summary>Where the player chooses weapons and the place to come to life.</summary>
public static class LoadoutUi
{
    public static bool IsOpen() => false;
    public static void Show(bool alive) { }
    public static void DeadShow() { }
    public static void Hide() { }
}
