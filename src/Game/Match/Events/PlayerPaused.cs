namespace Game;

/// <summary>The player does something else than fight for a moment: he fell, or looks at his weapons, the large map or the settings.</summary>
public readonly record struct PlayerPaused;
