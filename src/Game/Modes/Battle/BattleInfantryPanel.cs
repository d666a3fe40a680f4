/*
 * Shows the state of a battalion by the opacity of icon and label, which BattleMode sets through
 * these methods, while flashing runs as a routine until StopFlashing or Die ends it.
 */
namespace Game;

/// <summary>The HUD icon of one battalion: waiting, in the field with its tickets, losing tickets or gone.</summary>
public sealed class BattleInfantryPanel : Component
{
    public const float INACTIVE_ALPHA = 0.25f, FLASHING_ALPHA = 0.5f, FLASHING_CROSSFADE_DURATION = 0.3f, FLASHING_CROSSFADE_PAUSE = 1;

    public Image background = null!, icon = null!;
    public Text label = null!;
    public SceneObject deadObject = null!;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        deadObject.SetActive(false);
    }

    public void SetTicketCount(int count) => label.Value = count.ToString();
    /// <summary>
    /// A waiting battalion drops to a quarter of the opacity at once; one that takes the field
    /// fades up in half a second.
    /// </summary>
    public void SetActive(bool active) => CrossfadeAlpha(active ? 1 : INACTIVE_ALPHA, active ? 0.5f : 0);

    /// <summary>Fades the icon to this opacity within some seconds, even while the game is paused.</summary>
    public void CrossfadeAlpha(float targetAlpha, float duration)
    {
        icon.CrossFadeAlpha(targetAlpha, duration, ignoreTimeScale: true);
        label.CrossFadeAlpha(targetAlpha, duration, ignoreTimeScale: true);
    }

    public void Die()
    {
        icon.Enabled = label.Enabled = false;
        deadObject.SetActive(true);
        StopFlashing();
    }

    public void StartFlashing()
    {
        // Ends a running Flash first, since two at once would pull the opacity both ways.
        StopRoutines();
        Run(Flash());
    }

    public void StopFlashing()
    {
        StopRoutines();
        CrossfadeAlpha(1, FLASHING_CROSSFADE_DURATION);
    }

    private IEnumerator<Wait> Flash()
    {
        while (true)
        {
            CrossfadeAlpha(FLASHING_ALPHA, FLASHING_CROSSFADE_DURATION);
            yield return Wait.RealSeconds(FLASHING_CROSSFADE_DURATION);
            CrossfadeAlpha(1, FLASHING_CROSSFADE_DURATION);
            // Waits for the fade of 0.3 s plus 1 s at full opacity, so one round takes 1.6 s, in
            // real time like the fades.
            yield return Wait.RealSeconds(FLASHING_CROSSFADE_DURATION + FLASHING_CROSSFADE_PAUSE);
        }
    }
}
