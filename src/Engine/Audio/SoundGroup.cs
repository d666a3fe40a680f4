namespace Engine;

/// <summary>A group of a mixer through which sounds are played. Its settings also hold for all groups below it.</summary>
public sealed class SoundGroup
{
    /// <summary>Whether the mixer's pitch does not count for this group: it then also sounds while the others stand still.</summary>
    private readonly bool isSteady;

    internal SoundGroup(string name, SoundMixer mixer, SoundGroup? parent, bool isSteady) => (Name, Mixer, Parent, this.isSteady) = (name, mixer, parent, isSteady);

    public string Name { get; }
    public SoundMixer Mixer { get; }
    public SoundGroup? Parent { get; }

    /// <summary>Change of volume in decibels; 0 leaves it as it is.</summary>
    public float Volume { get; set; }
    public float Pitch { get; set; } = 1;
    /// <summary>How much of the high tones is heard: 1 for all, 0.1 sounds as if through a wall.</summary>
    public float Treble { get; set; } = 1;

    internal (float Gain, float Pitch, float Treble) Effect
    {
        get
        {
            var outer = Parent?.Effect ?? (SoundMixer.Linear(Mixer.Volume), isSteady ? 1 : Mixer.Pitch, 1);
            return (outer.Item1 * SoundMixer.Linear(Volume), outer.Item2 * Pitch, outer.Item3 * Treble);
        }
    }
}
