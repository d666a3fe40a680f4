namespace Game;

/// <summary>What the player does to widgets is heard; the one button that a page is there for has a sound of its own.</summary>
public sealed class ScreenSounds : Component
{
    /// <summary>Notches that a slider passes on its whole way.</summary>
    private const int NOTCHES = 25;
    private const float HOVER_VOLUME = 0.35f;

    public static ScreenSounds? instance;

    public AudioClip? click, confirm, hover, deny, slide, close;
    /// <summary>Recordings of keys that are struck.</summary>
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

    /// <summary>A page that goes without a click, at a key.</summary>
    public static void PlayClose()
    {
        if (instance)
            instance.Play(instance.close);
    }

    private void PlayClick(Control control)
    {
        // The title screen has its own.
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
