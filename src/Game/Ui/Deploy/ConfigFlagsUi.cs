namespace Game;

/// <summary>Lets the player hand out the spawn points before a match.</summary>
public sealed class ConfigFlagsUi : Component
{
    public enum FlagMode { Neutral, Blue, Red, Disabled }

    public static bool IsOpen() => false;
}
