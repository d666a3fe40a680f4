/*
 * Plays one timed sequence from start-up: one panel dims the screen halfway, the text blinks with
 * a sound, the other panel covers the picture, and then the cinematic scene is loaded.
 */
namespace Game;

/// <summary>A call from headquarters after a victory: it blinks on the screen, and then a film begins.</summary>
public sealed class HqTransmission : Component
{
    private const int CALLS = 5;
    public const string CINEMATIC = "Vozivadur UFO Cinematic";

    public Image? backgroundPanel, fadeoutPanel;
    public Text? text;
    public AudioSource? audio;

    protected override void OnStarted()
    {
        Widgets.Fill(this);
        Run(Call());
    }

    private IEnumerator<Wait> Call()
    {
        text!.Enabled = false;
        backgroundPanel!.Enabled = fadeoutPanel!.Enabled = true;
        // Fades of zero length make both panels transparent at once, so the visible fades below
        // start from nothing.
        backgroundPanel.CrossFadeAlpha(0, 0, ignoreTimeScale: true);
        fadeoutPanel.CrossFadeAlpha(0, 0, ignoreTimeScale: true);
        backgroundPanel.CrossFadeAlpha(0.5f, 1, ignoreTimeScale: true);
        yield return Wait.Seconds(2);
        for (var call = 0; call < CALLS; call++)
        {
            if (audio)
                audio.Play();
            text.Enabled = true;
            yield return Wait.Seconds(0.7f);
            text.Enabled = false;
            yield return Wait.Seconds(0.3f);
        }
        yield return Wait.Seconds(1);
        fadeoutPanel.CrossFadeAlpha(1, 2, ignoreTimeScale: true);
        // Half a second longer than the fade, so the scene changes only once the panel is fully
        // opaque.
        yield return Wait.Seconds(2.5f);
        Scenes.Load(CINEMATIC);
    }
}
