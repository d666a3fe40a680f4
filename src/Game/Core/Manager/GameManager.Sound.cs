namespace Game;

/// <summary>Chooses the group of the mixer through which each sound is played.</summary>
public sealed partial class GameManager
{
    /// <summary>Metres beyond which a sound goes through the mixer's group for distant sounds.</summary>
    public const float USE_FARAWAY_MIX_DISTANCE = 80;

    private static readonly string[] mixerNames = Enum.GetNames<AudioMixer>();

    public static SoundGroup? fpMixerGroup => Group("FirstPerson");
    public static SoundGroup? playerVehicleMixerGroup => Group("PlayerVehicle");
    public static SoundGroup? playerVehicleInteriorMixerGroup => Group("PlayerVehicleInterior");
    public AudioSource? secretTapeSound;

    /// <summary>Loads the mixers and sets the volume at once, so that sounds are as loud before the first match as during it.</summary>
    public static void LoadMixers()
    {
        SoundMixer.Load("sounds/mixers.xml");
        AudioListener.Volume = PlayerFpParent.LISTENER_VOLUME;
    }

    public static void SetOutputAudioMixer(AudioSource source, AudioMixer mixer) => source.Output = Group(mixer switch
    {
        AudioMixer.PlayerVehicleInterior => "Ingame",
        AudioMixer.MusicSting => "Music",
        _ => mixerNames[(int)mixer],
    });

    /// <summary>Chooses the mixer's group for a sound of the fighting, such as a shot, by its distance from the player.</summary>
    /// <param name="canSee">Whether nothing muffles the sound on its way to the player.</param>
    public static void UpdateSoundOutputGroupCombat(AudioSource source, float distance, bool canSee) => source.Output = Group(
        distance < USE_FARAWAY_MIX_DISTANCE ? canSee ? "Combat" : "CombatMuffled" : canSee ? "CombatFar" : "CombatMuffledFar");

    public static SoundGroup? GetSoundOutputGroupVehicle(float distance, bool playerIsInside, bool canSee)
    {
        if (!playerIsInside)
            return Group(distance < USE_FARAWAY_MIX_DISTANCE ? "Vehicles" : "VehiclesFar");
        var player = ActorManager.instance.player;
        return Group(player && player.seat && player.seat.enclosed ? "World" : "PlayerVehicle");
    }

    public static void SetWorldSoundMixForObject(SceneObject target) => SetWorldSoundMixForTransformRecursive(target.Transform);

    public static void SetWorldSoundMixForTransformRecursive(Transform transform)
    {
        foreach (var source in transform.Object.GetAllInChildren<AudioSource>(includeInactive: true))
            source.Output = Group("World");
    }

    private static SoundGroup? Group(string name) => SoundMixer.FindGroup(name);

    /// <summary>Plays the sounds that a level brings through the mixer's group for the world.</summary>
    private static void RouteSoundsOfScene()
    {
        foreach (var source in Scenes.FindAll<AudioSource>())
            if (source.Object.Scene == Scenes.Active)
                SetOutputAudioMixer(source, AudioMixer.World);
    }
}
