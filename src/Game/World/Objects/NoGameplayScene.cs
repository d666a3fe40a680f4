namespace Game;

/// <summary>
/// Marks a scene in which no match is played. Without this mark, all scenes after the loading screen in the list of scenes count as matches.
/// </summary>
[ForAuthors("Marks")]
public sealed class NoGameplayScene : Component;
