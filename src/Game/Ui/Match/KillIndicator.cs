namespace Game;

/// <summary>One message of the kill feed: it is uncovered from the left, stays for a moment and is covered again.</summary>
public sealed class KillIndicator : Component
{
    private const float BACKGROUND_FADE_IN_TIME = 0.05f, BACKGROUND_FADE_OUT_TIME = 0.1f, MASK_TIME = 0.2f, PAUSE_TIME = 2;

    public Image? background;
    /// <summary>The mask that uncovers the text: its anchors say which part is seen.</summary>
    public RectTransform? mask;
    public Text? text;
    private TimedAction maskAction = new(MASK_TIME);
    private bool maskFadeIn = true;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        Uncover(0, 0);
    }

    public void ShowMessage(string message)
    {
        if (GameManager.gameOver)
            return;
        Object.SetActive(true);
        StopRoutines();
        text!.Value = message;
        Run(ShowForAWhile());
    }

    public void Hide() => Object.SetActive(false);

    private IEnumerator<Wait> ShowForAWhile()
    {
        background!.CrossFadeAlpha(0, 0, ignoreTimeScale: false);
        background.CrossFadeAlpha(1, BACKGROUND_FADE_IN_TIME, ignoreTimeScale: false);
        Move(opens: true);
        yield return Wait.Seconds(PAUSE_TIME);
        Move(opens: false);
        yield return Wait.Seconds(MASK_TIME);
        background.CrossFadeAlpha(0, BACKGROUND_FADE_OUT_TIME, ignoreTimeScale: false);
        yield return Wait.Seconds(BACKGROUND_FADE_OUT_TIME);
        Hide();
    }

    private void Move(bool opens)
    {
        maskFadeIn = opens;
        maskAction.Start();
    }

    protected override void OnFrame()
    {
        var r = maskAction.Ratio();
        if (maskFadeIn)
            Uncover(0, r);
        else
            Uncover(r, 1);
    }

    private void Uncover(float from, float to)
    {
        (mask!.AnchorMin, mask.AnchorMax) = (mask.AnchorMin with { X = from }, mask.AnchorMax with { X = to });
        // The text stays where it is while the mask moves over it.
        var rect = text!.RectTransform;
        var side = maskFadeIn ? 0 : 1;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (rect.AnchorMin with { X = side }, rect.AnchorMax with { X = side }, rect.Pivot with { X = side });
    }
}
