namespace Game;

/// <summary>A few copies of one effect that take turns, so that a battle can show thousands of effects without garbage.</summary>
internal sealed class EffectRing(SceneObject template)
{
    private const int COPIES = 10;
    private readonly List<(ParticleSystem Particles, AudioSource Voice)> copies = new(COPIES);
    private int next;

    /// <summary>Plays the effect at a place.</summary>
    /// <param name="direction">Where the effect's own z axis points, away from the surface.</param>
    /// <returns>A source of sound at that place.</returns>
    public AudioSource? Play(Vector3 position, Vector3 direction)
    {
        // A change of scenes destroys all copies together.
        if (copies.Count > 0 && !copies[0].Voice)
            copies.Clear();
        if (copies.Count < COPIES)
            return Make(position, direction);
        next = (next + 1) % COPIES;
        var (particles, voice) = copies[next];
        voice.Transform.SetPlace(position, Maths.Look(direction));
        particles.Play();
        return voice;
    }

    private AudioSource? Make(Vector3 position, Vector3 direction)
    {
        var copy = template.Copy(null, position, Maths.Look(direction));
        if (copy.Get<ParticleSystem>() is not { IsAlive: true } particles)
            return null;
        var voice = copy.Add(new AudioSource { PlayOnAwake = false, MinDistance = 2, MaxDistance = 60, Volume = 0.7f });
        GameManager.SetOutputAudioMixer(voice, AudioMixer.World);
        copies.Add((particles, voice));
        return voice;
    }
}
