namespace Game;

/// <summary>The radio of the command room. All music there comes from it, and a click on it switches it off.</summary>
public sealed class RadioSet : Component
{
    public CommandRoomClickableEvent knob = null!;
    public AudioSource programme = null!, noise = null!;
    public AudioClip? turnOn, turnOff;
    /// <summary>The light on the dial, which shines while the radio plays.</summary>
    public SceneObject dial = null!;

    protected override void OnStarted()
    {
        MusicCollider.ChangeBgm(MusicPlayer.Menu, MusicManngger.SILENCE);
        knob.OnClickEvent += Turn;
    }

    private void Turn()
    {
        programme.Mute = !programme.Mute;
        dial.SetActive(!programme.Mute);
        noise.PlayOneShot(programme.Mute ? turnOff : turnOn);
    }
}
