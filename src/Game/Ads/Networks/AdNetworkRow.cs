namespace Game;

/// <summary>What one adapter is called, which bridge it drives, and with which words. The network sends its callbacks to the name.</summary>
public sealed record AdNetworkRow(string Name, EADSDKType Code, EADStyle Style, AdCallbacks Callbacks)
{
    /// <summary>Its bridge, and there the methods that load, show, tell whether one is ready, and take a banner away.</summary>
    public string Bridge { get; init; } = "";
    public string Load { get; init; } = "";
    public string Show { get; init; } = "";
    public string Ready { get; init; } = "";
    public string Close { get; init; } = "";

    /// <summary>How much the bridge wants to know when it loads: the place; its mode; for whom.</summary>
    public int LoadsWith { get; init; } = 1;
    /// <summary>Shows only what is ready, and loads otherwise.</summary>
    public bool LooksFirst { get; init; }
    /// <summary>The last word when it is bound, besides the application's key.</summary>
    public string BindsWith { get; init; } = "";
}
