namespace Engine;

/// <summary>A place in a mixer that sounds run through; what is set here holds for all groups below too.</summary>
public sealed class SoundGroup
{
    internal SoundGroup(string name, SoundMixer mixer, SoundGroup? parent) => (Name, Mixer, Parent) = (name, mixer, parent);

    public string Name { get; }
    public SoundMixer Mixer { get; }
    public SoundGroup? Parent { get; }

    /// <summary>Decibels.</summary>
    public float Volume { get; set; }
    public float Pitch { get; set; } = 1;
    /// <summary>How much of the high tones passes: 1 all, 0.1 as through a wall.</summary>
    public float Treble { get; set; } = 1;

    internal (float Gain, float Pitch, float Treble) Effect
    {
        get
        {
            var outer = Parent?.Effect ?? (SoundMixer.Linear(Mixer.Volume), Mixer.Pitch, 1);
            return (outer.Item1 * SoundMixer.Linear(Volume), outer.Item2 * Pitch, outer.Item3 * Treble);
        }
    }
}
