namespace Game;

/// <summary>
/// Effects that all explosions share: their sound, the splash in water, and objects that they switch on. The harm to soldiers and vehicles
/// is done by <see cref="BlastWave"/>.
/// </summary>
internal static class Blast
{
    private const int SOUND_BLOCKING_MASK = Masks.SightAndVehicles;
    /// <summary>The distance in metres beyond which only the rumble of a blast is heard.</summary>
    private const float FAR = 120;
    /// <summary>The volume of the water that falls back into the sea, as a share of the blast's own.</summary>
    private const float WATER_VOLUME = 0.7f;
    private const float SPLASH_DEPTH = 5;

    /// <summary>Plays the sound of a blast, muffled if something stands between it and the player.</summary>
    /// <param name="report">Where the sound is recorded, near and far, as for weapons; when empty, the source's own clip serves.</param>
    /// <param name="up">The direction away from the surface at which it went off.</param>
    public static void Sound(AudioSource audio, string report, Vector3 place, Vector3 up, float pitch)
    {
        var from = place + up * 0.5f;       // or a blast in a hollow would be muffled by its edge
        var ears = GameManager.GetPlayerCameraPosition();
        var distance = Vector3.Distance(from, ears);
        if (report.Length > 0)
            audio.Clip = SoundTakes.Next(report, distance > FAR);
        GameManager.UpdateSoundOutputGroupCombat(audio, distance, canSee: !Physics.Linecast(from, ears, SOUND_BLOCKING_MASK));
        audio.Pitch = pitch * Dice.Show.Range(0.9f, 1.1f);
        audio.Play();
        if (distance < FAR && StirsWater(place, out _))
            audio.PlayOneShot(SoundTakes.Of("sounds/blasts/water").Next(), WATER_VOLUME);
    }

    /// <summary>Whether a blast stirs the water: it is in the sea or a lake, or just above it, and not too deep.</summary>
    public static bool StirsWater(Vector3 point, out Vector3 surface)
    {
        surface = point;
        if (!WaterLevel.IsInWater(point, out var depth))
        {
            surface.Y -= 0.2f;
            if (!WaterLevel.IsInWater(surface, out depth))
                return false;
        }
        surface.Y += depth;
        return depth < SPLASH_DEPTH;
    }

    public static void Activate(Component owner, SceneObject? target, float deactivateAgainTime)
    {
        if (!target)
            return;
        target.SetActive(true);
        if (deactivateAgainTime > 0)
            owner.Schedule("Deactivate", () => target.SetActive(false), deactivateAgainTime);
    }
}
