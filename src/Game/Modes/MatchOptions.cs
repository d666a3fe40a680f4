namespace Game;

/// <summary>The settings that the player can choose for a match. Each mode tells which of them have no effect in it.</summary>
[Flags]
public enum MatchOptions
{
    None = 0, Mode = 1, Length = 2, Soldiers = 4, Respawn = 8, Night = 16, Bases = 32, Flags = 64, Weapons = 128, Blood = 256, Balance = 512, Side = 1024,
    All = 2047,
}
