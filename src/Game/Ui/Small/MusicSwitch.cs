namespace Game;

/// <summary>Plays different music for players who have found the hidden tape.</summary>
public sealed class MusicSwitch : Component
{
    public const string KEY = "unlockedmusic";
    public SceneObject? backgroundSound, backgroundMusic;

    protected override void OnCreated()
    {
        if (!Preferences.Has(KEY))
            return;
        backgroundSound.Switch(false);
        backgroundMusic.Switch(true);
    }
}
