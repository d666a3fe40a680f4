namespace Game;

/// <summary>Plays the sounds of the weapon, and the echo of its shots.</summary>
public partial class Weapon
{
    private const float ECHO_DISTANCE = 30, FAR_REPORT_DISTANCE = 150;

    /// <summary>
    /// The recordings of the weapon's shots: for "sounds/shots/pistol" they are pistol-1, pistol-2 … and, heard from afar, pistol-far-1 ….
    /// An automatic weapon can have whole bursts instead, pistol-loop and pistol-far-loop. If this is empty, the clip of the weapon's own
    /// source is played.
    /// </summary>
    [ContentName] public string report = "";
    /// <summary>The sources that are heard while the player loads, changes the fire mode, and draws the weapon.</summary>
    public AudioSource? reloadAudio, changeFireModeAudio, unholsterAudio;
    /// <summary>Kept for old templates, without effect.</summary>
    public AudioSource? reverbAudio;
    /// <summary>The echo of a shot; <see cref="reflectionVolume"/> says how loud it is, 0 for none.</summary>
    public ReflectionSound reflectionSound = ReflectionSound.Auto;
    public float reflectionVolume = 0.35f;

    /// <summary>The source on the same object, from which the shots are heard.</summary>
    protected AudioSource? audio;
    private TimedAction stopFireLoop = new(0.12f);
    private bool fireLoopPlaying;
    private float weaponVolume = 1;

    /// <summary>The name of a recording that <see cref="report"/> asks for but that does not exist; null if none is missing.</summary>
    internal string? MissingReport => SoundsInBursts || report.Length == 0 || !SoundTakes.Of(report).IsEmpty ? null : report.Split(':')[^1] + "-1";

    /// <summary>Whether one sound runs through a whole burst; if not, each shot has its own.</summary>
    protected virtual bool SoundsInBursts => configuration.auto && (report.Length == 0 || !SoundTakes.Of(report, "-loop").IsEmpty);

    public void SetAutoFire() => SetFireSound(auto: true);

    public void SetSingleFire()
    {
        SetFireSound(auto: false);
        hasFiredSingleRoundThisTrigger = false;
    }

    /// <summary>The echo that suits the weapon when its template names none.</summary>
    public virtual ReflectionSound AutoAssignWeaponReflectionSound()
    {
        if (!configuration.loud || ProjectileTemplate() is not { IsAlive: true } projectile)
            return ReflectionSound.None;
        if (projectile.GetType() == typeof(ExplodingProjectile) || projectile.GetType() == typeof(Rocket)
            || projectile.GetType() == typeof(WireGuidedMissile) || projectile.GetType() == typeof(TargetSeekingMissile))
            return ReflectionSound.Launcher;
        if (projectile.armorDamage == Vehicle.ArmorRating.AntiTank)
            return ReflectionSound.RifleLarge;
        return configuration.auto || projectile.configuration.damage > 30 ? ReflectionSound.RifleSmall : ReflectionSound.Handgun;
    }

    internal ReflectionSound Reflection => reflectionSound == ReflectionSound.Auto ? AutoAssignWeaponReflectionSound() : reflectionSound;

    private void FindVoices()
    {
        audio = Get<AudioSource>();
        if (audio)
        {
            GameManager.SetOutputAudioMixer(audio, AudioMixer.World);
            audio.Clip = Report();
        }
        if (reloadAudio)
            GameManager.SetOutputAudioMixer(reloadAudio, IsMountedWeapon() ? AudioMixer.PlayerVehicle : AudioMixer.FirstPerson);
    }

    private void StartVoices()
    {
        if (!audio)
            return;
        weaponVolume = audio.Volume;
        if (configuration.auto)
            SetAutoFire();
        if (UserIsAI())
            audio.Pitch *= Dice.Show.Range(0.97f, 1.02f);
    }

    private void AssignFpAudioMix()
    {
        if (!audio)
            return;
        audio.SpatialBlend = 0.4f;
        if (configuration.forceWorldAudioOutput)
            return;
        GameManager.SetOutputAudioMixer(audio, AudioMixer.FirstPerson);
        audio.Priority = HIGHEST_AUDIO_PRIORITY;
    }

    private void SetFireSound(bool auto)
    {
        StopFire();
        stopFireLoop.Stop();
        fireLoopPlaying = false;
        configuration.auto = auto;
        if (!audio)
            return;
        audio.Stop();
        audio.Volume = weaponVolume;
        audio.Loop = audio.IsRow = SoundsInBursts;
    }

    /// <summary>Makes a bot's shots sound near or far to the player, clear or behind a wall.</summary>
    private void UpdateSoundOutputGroup()
    {
        if (audio && UserIsAI() && !GameManager.IsSpectating() && ActorManager.instance)
            GameManager.UpdateSoundOutputGroupCombat(audio, ActorManager.ActorDistanceToPlayer(user!), ActorManager.ActorCanSeePlayer(user!));
    }

    /// <summary>Chooses the recording for the next shot: one made from afar if the player is far away from the bot who fires.</summary>
    private AudioClip? Report()
    {
        if (report.Length == 0)
            return audio!.Clip;
        var isFar = UserIsAI() && ActorManager.instance && ActorManager.ActorDistanceToPlayer(user!) > FAR_REPORT_DISTANCE;
        return SoundTakes.Next(report, isFar, SoundsInBursts);
    }

    private void PlayShot()
    {
        if (reflectionVolume > 0 && GameManager.instance && Reflection is var echo and not ReflectionSound.None)
            GameManager.PlayReflectionSound(UserIsPlayer(), configuration.auto, echo, reflectionVolume,
                Transform.Position + (user ? user.controller.FacingDirection() * ECHO_DISTANCE : default));
        UpdateSoundOutputGroup();
        if (!SoundsInBursts && audio)
            audio.PlayOneShot(Report());
        hasFiredSingleRoundThisTrigger |= !configuration.auto;
    }

    /// <summary>Keeps one sound running through a whole burst, so that its shots come evenly at any frame rate.</summary>
    private void KeepFireLoop()
    {
        if (!SoundsInBursts || !audio || audio.Clip is null || audio.IsPlaying && stopFireLoop.Done())
            return;
        UpdateSoundOutputGroup();
        audio.Volume = weaponVolume;
        if (!audio.IsPlaying)
            audio.Clip = Report();
        audio.Play();
        stopFireLoop.Stop();
        fireLoopPlaying = true;
    }

    private void StopFireLoop()
    {
        if (!fireLoopPlaying)
            return;
        fireLoopPlaying = false;
        stopFireLoop.Start();
    }

    private void FadeFireLoop()
    {
        if (stopFireLoop.Done() || !audio)
            return;
        audio.Volume = (1 - stopFireLoop.Ratio()) * weaponVolume;
        if (stopFireLoop.TrueDone())
            audio.Stop();
    }
}
