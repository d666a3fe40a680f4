namespace Game;

/// <summary>Plays the sounds of all soldiers' steps on a few sources that they share.</summary>
public sealed class FootstepAudio : Component
{
    public enum FootstepType { Terrain, Indoor, Water }

    public static FootstepAudio? instance;

    public AudioClip[] indoorClips = [], outdoorClips = [], waterClips = [];
    /// <summary>The sound groups for the steps of soldiers whom the player can see, and of those whom he only hears.</summary>
    public string sightOutputGroup = "Steps", noSightOutputGroup = "StepsFar";
    private AudioSource[] audioSources = [];
    private SoundGroup? sight, noSight;
    private int audioSourceIndex, indoorIndex, outdoorIndex, waterIndex;

    protected override void OnCreated()
    {
        instance = this;
        audioSources = [.. Object.GetAllInChildren<AudioSource>(includeInactive: true)];
        foreach (var source in audioSources)
            source.Volume = 1;
        (sight, noSight) = (SoundMixer.FindGroup(sightOutputGroup), SoundMixer.FindGroup(noSightOutputGroup));
    }

    /// <summary>Plays the sound of a soldier's step at a place.</summary>
    /// <param name="surface">What the soldier steps on; null if that is not known.</param>
    public static void Play(Vector3 position, FootstepType type, bool isProne, bool hasSight, Impacts.Surface? surface = null)
    {
        if (instance)
            instance.PlayStep(position, type, isProne, hasSight, surface);
    }

    /// <summary>Picks the next sound of a step. The player's own steps use it directly and play at his feet.</summary>
    public AudioClip? NextClip(FootstepType type, Impacts.Surface? surface = null) => type switch
    {
        FootstepType.Water => Next(waterClips, ref waterIndex),
        _ when surface is { steps.Length: > 0 } => SoundTakes.Of(surface.steps).Next(),
        FootstepType.Indoor => Next(indoorClips, ref indoorIndex),
        _ => Next(outdoorClips, ref outdoorIndex),
    };

    private void PlayStep(Vector3 position, FootstepType type, bool isProne, bool hasSight, Impacts.Surface? surface)
    {
        var clip = NextClip(isProne && type == FootstepType.Indoor ? FootstepType.Terrain : type, isProne ? null : surface);
        var source = Next(audioSources, ref audioSourceIndex);
        if (clip is null || !source)
            return;
        source.Transform.Position = position;
        source.Output = hasSight ? sight : noSight;
        source.Pitch = isProne ? 0.5f : Dice.Show.Range(0.9f, 1.05f);
        source.PlayOneShot(clip);
    }

    /// <summary>Picks an entry at random. The same one can come twice in a row.</summary>
    private static T? Next<T>(T[] choice, ref int index) where T : class
    {
        if (choice.Length == 0)
            return null;
        index = (index + Dice.Show.Range(0, choice.Length - 1)) % choice.Length;
        return choice[index];
    }
}
