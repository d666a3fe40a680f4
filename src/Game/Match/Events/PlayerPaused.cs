namespace Game;

/// <summary>The player is not fighting at the moment: he has fallen, or looks at his weapons, the large map or the settings.</summary>
public readonly record struct PlayerPaused;
