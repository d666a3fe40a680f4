namespace Game;

/// <summary>What the pointer does to widgets is heard; the one button that a page is there for has a sound of its own.</summary>
public sealed class ScreenSounds : Component
{
    public AudioClip? click, confirm, hover, deny;

    protected override void OnCreated()
    {
        Control.AnyClicked += PlayClick;
        Control.AnyHovered += PlayHover;
        Control.AnyRefused += PlayDeny;
    }

    protected override void OnDestroyed()
    {
        Control.AnyClicked -= PlayClick;
        Control.AnyHovered -= PlayHover;
        Control.AnyRefused -= PlayDeny;
    }

    private void PlayClick(Control control)
    {
        // The title screen has its own.
        if (!UIManager.instance)
            Play(control.Style == "primary" ? confirm : click);
    }

    private void PlayHover(Control control) => Play(hover, 0.35f);
    private void PlayDeny(Control control) => Play(deny);

    private void Play(AudioClip? clip, float volume = 1)
    {
        if (clip is not null && Get<AudioSource>() is var source && source)
            source.PlayOneShot(clip, volume);
    }
}
