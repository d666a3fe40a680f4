namespace Game;

/// <summary>The game's music players; others address them by their place in the list.</summary>
public sealed class MusicCollider : Component
{
    public static MusicCollider? instance;

    public List<SceneObject> MusicManger = [];

    protected override void OnStarted()
    {
        instance = this;
        Scenes.Keep(Object);
    }

    /// <summary>Lets one player change to one of its tracks; nothing without such a player.</summary>
    public static void ChangeBgm(int player, int track)
    {
        if (instance && player < instance.MusicManger.Count && instance.MusicManger[player].Get<MusicManngger>() is var music && music)
            music.ChangeBgm(track);
    }

    [ResetsStatics]
    private static void Reset() => instance = null;
}
