namespace Engine;

/// <summary>Lets at most one of its toggles be on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> toggles = [];

    /// <summary>Whether a click on the toggle that is on turns it off; otherwise one is always on.</summary>
    public bool AllowSwitchOff { get; set; }

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle))
            return;
        toggles.Add(toggle);
        if (toggle.IsOn)
            TurnOthersOff(toggle, tell: true);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal bool MayTurnOff(Toggle toggle) => AllowSwitchOff || toggles.Exists(other => other.IsOn && !ReferenceEquals(other, toggle));

    internal void TurnOthersOff(Toggle chosen, bool tell)
    {
        foreach (var toggle in toggles.ToArray())
            if (!ReferenceEquals(toggle, chosen) && toggle.IsOn)
            {
                if (tell)
                    toggle.IsOn = false;
                else
                    toggle.SetWithoutEvent(false);
            }
    }
}
