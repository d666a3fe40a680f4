namespace Game;

/// <summary>Each click on a widget is heard; the one button that a page is there for has a sound of its own.</summary>
public sealed class ScreenSounds : Component
{
    public AudioClip? click, confirm;

    protected override void OnCreated() => Control.AnyClicked += Play;

    protected override void OnDestroyed() => Control.AnyClicked -= Play;

    private void Play(Control control)
    {
        // The title screen has its own.
        if (!UIManager.instance && Get<AudioSource>() is var source && source)
            source.PlayOneShot(control.Style == "primary" ? confirm : click);
    }
}
