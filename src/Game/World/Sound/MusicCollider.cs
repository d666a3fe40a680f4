namespace Game;

/// <summary>Holds all music players of the game, and changes their tracks.</summary>
public sealed class MusicCollider : Component
{
    public static MusicCollider? instance;

    /// <summary>The players, in the order of <see cref="MusicPlayer"/>.</summary>
    public List<SceneObject> MusicManger = [];

    protected override void OnStarted()
    {
        instance = this;
        Scenes.Keep(Object);
    }

    /// <summary>Makes a music player switch to one of its tracks. Does nothing if there is no such music player.</summary>
    public static void ChangeBgm(MusicPlayer player, int track = 0)
    {
        // Soldiers still take points while the player reads the result of the match; no music may tell of it then.
        if (player != MusicPlayer.Menu && GameManager.stage >= MatchStage.Ending)
            return;
        if (instance && (int)player < instance.MusicManger.Count && instance.MusicManger[(int)player].Get<MusicManngger>() is var music && music)
            music.ChangeBgm(track);
    }
}
