namespace Game;

/// <summary>
/// Describes one adapter: its name, to which the network sends its callbacks, and its bridge, the class through which it calls the network's
/// library.
/// </summary>
public sealed record AdNetworkRow(string Name, EADSDKType Code, EADStyle Style, AdCallbacks Callbacks)
{
    /// <summary>The bridge's class, and the names of its methods: load, show, ask whether something is ready, take a banner away.</summary>
    public string Bridge { get; init; } = "";
    public string Load { get; init; } = "";
    public string Show { get; init; } = "";
    public string Ready { get; init; } = "";
    public string Close { get; init; } = "";

    /// <summary>How many arguments the bridge takes when it loads, in this order: the place, its mode, the user.</summary>
    public int LoadsWith { get; init; } = 1;
    /// <summary>Whether the adapter asks the bridge if an advertisement is ready before it shows one; if none is, it loads one instead.</summary>
    public bool LooksFirst { get; init; }
    /// <summary>The last argument when the bridge is bound, after the application's key; empty for none.</summary>
    public string BindsWith { get; init; } = "";
}
