namespace Game;

/// <summary>
/// Plays the sounds of the user interface, for instance when the player clicks a button or moves a slider. The main button of a page has its
/// own sound.
/// </summary>
public sealed class ScreenSounds : Component
{
    /// <summary>How many notches are heard while a slider moves from one end to the other.</summary>
    private const int NOTCHES = 25;
    private const float HOVER_VOLUME = 0.35f;

    public static ScreenSounds? instance;

    public AudioClip? click, confirm, hover, deny, slide, close;
    /// <summary>Name of the recorded keystrokes that are heard while the player types.</summary>
    [ContentName] public string type = "";
    private (Control?, int) notch;

    protected override void OnCreated()
    {
        instance = this;
        Control.AnyClicked += PlayClick;
        Control.AnyHovered += PlayHover;
        Control.AnyChanged += PlayChange;
        Control.AnyRefused += PlayDeny;
    }

    protected override void OnDestroyed()
    {
        Control.AnyClicked -= PlayClick;
        Control.AnyHovered -= PlayHover;
        Control.AnyChanged -= PlayChange;
        Control.AnyRefused -= PlayDeny;
    }

    /// <summary>Plays the sound of a page that is closed with a key and not with a click.</summary>
    public static void PlayClose()
    {
        if (instance)
            instance.Play(instance.close);
    }

    private void PlayClick(Control control)
    {
        // The title screen has a click of its own.
        if (!UIManager.instance)
            Play(control.Style == "primary" ? confirm : click);
    }

    private void PlayHover(Control control) => Play(hover, HOVER_VOLUME);
    private void PlayDeny(Control control) => Play(deny);

    private void PlayChange(Control control)
    {
        if (control is not Slider slider)
        {
            Play(SoundTakes.Of(type).Next());
            return;
        }
        var now = (control, (int)(slider.NormalizedValue * NOTCHES));
        if (now == notch)
            return;
        notch = now;
        Play(slide);
    }

    private void Play(AudioClip? clip, float volume = 1)
    {
        if (clip is not null && Get<AudioSource>() is var source && source)
            source.PlayOneShot(clip, volume);
    }
}
