namespace Game;

/// <summary>The player is not fighting for a moment: he fell, or looks at his weapons, the large map or the settings.</summary>
public readonly record struct PlayerPaused;
