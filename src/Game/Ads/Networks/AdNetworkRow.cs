namespace Game;

/// <summary>
/// Describes how the game talks to one advertising network: the name to which the network sends its callbacks, and the bridge, a class
/// through which the network's library is called.
/// </summary>
public sealed record AdNetworkRow(string Name, EADSDKType Code, EADStyle Style, AdCallbacks Callbacks)
{
    /// <summary>
    /// Name of the bridge class. The fields below name its methods that load an advertisement, show it, tell whether one is ready, and close
    /// a banner.
    /// </summary>
    public string Bridge { get; init; } = "";
    public string Load { get; init; } = "";
    public string Show { get; init; } = "";
    public string Ready { get; init; } = "";
    public string Close { get; init; } = "";

    /// <summary>How many arguments the bridge's load method takes. The first is the placement; the network's adapter adds the others.</summary>
    public int LoadsWith { get; init; } = 1;
    /// <summary>Whether to check that an advertisement is ready before showing it. If none is, one is loaded instead.</summary>
    public bool LooksFirst { get; init; }
    /// <summary>The last argument with which the bridge is set up, after the application's key; empty for none.</summary>
    public string BindsWith { get; init; } = "";
}
