namespace Engine;

/// <summary>The point in the world from which the player hears sounds. If there are several, the one that was enabled last is used.</summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> enabledOnes = [];

    /// <summary>A factor for the volume of all sounds, except those of sources with IgnoreListenerVolume; 1 is normal.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>Whether all sounds are paused, except those of sources with IgnoreListenerPause.</summary>
    public static bool Pause { get; set; }

    public static AudioListener? Current => enabledOnes.Count > 0 ? enabledOnes[^1] : null;

    protected override void OnEnabled() => enabledOnes.Add(this);

    protected override void OnDisabled() => enabledOnes.Remove(this);

    [ResetsStatics]
    private static void Reset()
    {
        enabledOnes.Clear();
        Volume = 1;
        Pause = false;
    }
}
