namespace Engine;

/// <summary>The ears of the player. The one that was enabled last hears.</summary>
public sealed class AudioListener : Component
{
    private static readonly List<AudioListener> enabledOnes = [];

    /// <summary>Over everything that does not ask to be left out.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>Holds all sounds that do not ask to be left out.</summary>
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
