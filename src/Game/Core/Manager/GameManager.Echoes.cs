namespace Game;

/// <summary>Plays the echoes of shots.</summary>
public sealed partial class GameManager
{
    /// <summary>The parent of the audio sources that all echoes share.</summary>
    public Transform? reflectionAudioSourceParent;
    /// <summary>The echo of each kind of weapon that leaves one, from handgun to tank: in the open, and close to walls.</summary>
    public AudioClip[] reflectionsOpen = [], reflectionsClose = [];

    private static readonly (float Far, float Near, int Priority)[] echoes = [(200, 10, 1), (200, 10, 3), (300, 20, 8), (400, 40, 15), (700, 100, 25)];
    private AudioSource[] echoVoices = [];
    private int[] echoPriorities = [];

    /// <summary>Plays the echo of a shot. If all audio sources are busy, it replaces a less important echo.</summary>
    public static void PlayReflectionSound(bool playerWeapon, bool isAuto, Weapon.ReflectionSound reflectionType, float volume, Vector3 position)
    {
        if (reflectionType > Weapon.ReflectionSound.None)
            instance.PlayEcho(playerWeapon, isAuto, reflectionType - Weapon.ReflectionSound.Handgun, volume, position);
    }

    private void PlayEcho(bool playerWeapon, bool isAuto, int kind, float volume, Vector3 position)
    {
        var clips = CoverManager.IsInCqcCell(position) ? reflectionsClose : reflectionsOpen;
        var priority = playerWeapon ? 1000 : echoes[kind].Priority + Nearness(position) - (isAuto ? 8 : 0);
        var index = 0;
        while (index < echoVoices.Length && echoVoices[index].IsPlaying && echoPriorities[index] > priority)
            index++;
        if (index == echoVoices.Length || kind >= clips.Length)
            return;
        echoPriorities[index] = priority;
        var voice = echoVoices[index];
        voice.Priority = playerWeapon ? 50 : 255;
        voice.Transform.Position = position;
        voice.Output = Group(playerWeapon ? "World" : "Reflection");
        (voice.MaxDistance, voice.MinDistance) = (echoes[kind].Far, echoes[kind].Near);
        voice.Rolloff = Rolloff.Linear;
        voice.Volume = volume;
        voice.Stop();
        voice.PlayOneShot(clips[kind]);
    }

    private static int Nearness(Vector3 position)
    {
        var player = ActorManager.instance.player;
        return (player ? Vector3.Distance(player.Position(), position) : float.MaxValue) switch { < 30 => 20, < 60 => 15, < 100 => 10, _ => 0 };
    }

    private void FindEchoVoices()
    {
        echoVoices = reflectionAudioSourceParent ? [.. reflectionAudioSourceParent.Object.GetAllInChildren<AudioSource>(includeInactive: true)] : [];
        echoPriorities = new int[echoVoices.Length];
    }
}
