namespace Game;

/// <summary>One row of the page that sets up a match, greyed out while its setting would have no effect.</summary>
public sealed class MatchOptionRow : Component
{
    /// <summary>The opacity of the texts in a row that is greyed out. Its widgets turn pale by themselves.</summary>
    private const float PALE = 0.65f;

    public MatchOptions option;

    public void Show(MatchOptions ignored)
    {
        var group = Get<CanvasGroup>() is { IsAlive: true } own ? own : Object.Add<CanvasGroup>();
        (group.Interactable, group.Alpha) = (ignored & option) != 0 ? (false, PALE) : (true, 1);
    }
}
