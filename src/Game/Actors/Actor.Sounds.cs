namespace Game;

/// <summary>The sounds of a soldier's movements.</summary>
public partial class Actor
{
    /// <summary>The distance in metres beyond which nobody hears a step or a rustle.</summary>
    private const float EARSHOT = 45;
    private const float COUGH_CHANCE = 0.5f, CORPSE_FALL_TIME = 0.35f;

    /// <summary>
    /// Plays the sounds of the player's own movements, close to him. Bots have none: their movements are heard from the same source as their
    /// voices.
    /// </summary>
    public AudioSource? bodySounds;

    private bool IsInEarshot => !aiControlled || Vector3.DistanceSquared(GameManager.GetPlayerCameraPosition(), cachedPosition) < EARSHOT * EARSHOT;

    /// <summary>Plays the sound of one of the soldier's movements.</summary>
    /// <param name="movement">The name of the movement's recordings, as for <see cref="SoundTakes"/>.</param>
    internal void Hear(string movement) => Hear(bodySounds ? bodySounds : audioSource, movement);

    /// <summary>Plays a sound of the soldier's voice.</summary>
    private void Utter(string sound) => Hear(audioSource, sound);

    private void Hear(AudioSource? source, string sound)
    {
        if (source && IsInEarshot)
            source.PlayOneShot(SoundTakes.Of(sound).Next());
    }

    /// <summary>The kind of ground on which the soldier stands; null in the air and in vehicles.</summary>
    internal Impacts.Surface? SurfaceBelow() => !seat && FindGroundBelow(Position(), out var ground) ? Impacts.SurfaceAt(ground) : null;

    /// <summary>Makes the soldier cough in poison gas. While he coughs he does not groan.</summary>
    internal void Cough()
    {
        if (seat && seat.enclosed || !hurtAction.TrueDone() || !Dice.Show.Chance(COUGH_CHANCE))
            return;
        hurtAction.Start();
        Utter("sounds/voices/cough");
    }

    private void HearFall()
    {
        if (!immersedInWater)
            Hear("sounds/body/fall");
    }
}
