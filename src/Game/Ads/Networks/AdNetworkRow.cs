namespace Game;

/// <summary>One adapter: its name, to which the network sends its callbacks, and the bridge that it drives.</summary>
public sealed record AdNetworkRow(string Name, EADSDKType Code, EADStyle Style, AdCallbacks Callbacks)
{
    /// <summary>The class of the bridge, and its methods that load, show, tell whether something is ready, and take a banner away.</summary>
    public string Bridge { get; init; } = "";
    public string Load { get; init; } = "";
    public string Show { get; init; } = "";
    public string Ready { get; init; } = "";
    public string Close { get; init; } = "";

    /// <summary>How many arguments the bridge takes when it loads, in this order: the place, its mode, the user.</summary>
    public int LoadsWith { get; init; } = 1;
    /// <summary>Whether the adapter first asks if something is ready, and loads it otherwise.</summary>
    public bool LooksFirst { get; init; }
    /// <summary>The last argument when the bridge is bound, after the application's key; empty for none.</summary>
    public string BindsWith { get; init; } = "";
}
