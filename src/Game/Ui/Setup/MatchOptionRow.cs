namespace Game;

/// <summary>One row of the page that sets up a match; pale and out of reach while it would change nothing.</summary>
public sealed class MatchOptionRow : Component
{
    /// <summary>How strongly the words of such a row are seen. Its widgets turn pale by themselves, too.</summary>
    private const float PALE = 0.65f;

    public MatchOptions option;

    public void Show(MatchOptions ignored)
    {
        var group = Get<CanvasGroup>() is { IsAlive: true } own ? own : Object.Add<CanvasGroup>();
        (group.Interactable, group.Alpha) = (ignored & option) != 0 ? (false, PALE) : (true, 1);
    }
}
