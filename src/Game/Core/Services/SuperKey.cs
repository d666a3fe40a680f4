namespace Game;

/// <summary>Switches for those who develop the game; all off where there is no such panel.</summary>
public static class SuperKey
{
    public static bool IsTakeDamage() => false;
    public static bool IsFastMovement() => false;
}
