namespace Game;

/// <summary>What all explosions do to ears, and to things that they switch on.</summary>
internal static class Blast
{
    private const int SOUND_BLOCKING_MASK = Masks.SightAndVehicles;

    /// <summary>Muffled if something stands between it and the player.</summary>
    /// <param name="from">A little above the ground, so that a blast in a hollow is not muffled by its edge.</param>
    public static void Sound(AudioSource audio, Vector3 from, float pitch)
    {
        var ears = GameManager.GetPlayerCameraPosition();
        GameManager.UpdateSoundOutputGroupCombat(audio, Vector3.Distance(from, ears), canSee: !Physics.Linecast(from, ears, SOUND_BLOCKING_MASK));
        audio.Pitch = pitch * Dice.Show.Range(0.9f, 1.1f);
        audio.Play();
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
