using System.Text.Json.Nodes;

namespace Game;

/// <summary>
/// Loads and shows advertisements from many networks, which are tried in a fixed order. Does nothing until it has been given networks. After a
/// failure it waits before it tries again, twice as long each time.
/// </summary>
public sealed partial class ADMgr : SingletonComponent<ADMgr>
{
    public enum Event { LoadOk, LoadFail, Show, Close, Complete, Clicked, Skiped }

    public const string DEFAULT_USER = "UUID";
    private const int EVERY = -1;

    /// <summary>The networks, in the order in which they are asked to load and to show advertisements.</summary>
    public readonly List<EADSDKType> mAllADType = [];
    private readonly OrderedDictionary<EADSDKType, IADManager> mAdMgrDic = [];
    private long id_gen = 1;

    /// <summary>Raised when an advertisement was loaded, shown, clicked or closed, and when it could not be loaded.</summary>
    public event Action<Event, EADSDKType, string>? Happened;

    /// <summary>Whether <see cref="InitSDK"/> has started the networks.</summary>
    public bool mHasInitSDK { get; private set; }
    public bool IsConfigAD => mAdMgrDic.Count > 0;

    internal void Trigger(Event happened, EADSDKType type, string message)
    {
        Happened?.Invoke(happened, type, message);
        Follow(happened, type);
    }

    /// <summary>Starts the adapters that a JSON text lists. Once that has worked, later calls do nothing.</summary>
    /// <param name="jsonConfig">Adapters by name, each with its settings by the name of the operation that takes them.</param>
    public void InitSDK(string jsonConfig) => mHasInitSDK = mHasInitSDK || InitSDKByJsonConfig(jsonConfig);

    public bool InitSDKByJsonConfig(string jsonConfig)
    {
        if (string.IsNullOrEmpty(jsonConfig))
            return false;
        foreach (var (name, settings) in JsonNode.Parse(jsonConfig)!.AsObject())
        {
            if (AdNetworks.Find(name) is not { } adapter)
                continue;
            foreach (var (operation, value) in settings!.AsObject())
                Configure(adapter, operation, value?.ToString() ?? "");
            adapter.InitSDK();
            mAdMgrDic[adapter.SDKType] = adapter;
            mAllADType.Add(adapter.SDKType);
        }
        return true;
    }

    /// <summary>Starts a single adapter, which does not belong to the configured order.</summary>
    public void InitSDKByType(EADSDKType sdkType)
    {
        // Newer adapters can only come by a description.
        if (sdkType is EADSDKType.CSJNewInterstitial or EADSDKType.GDTFullScreen or >= EADSDKType.MetaAdInter and <= EADSDKType.MetaAdFull || AdNetworks.Find(sdkType) is not { } adapter)
        {
            Log.Info("other ad sdk");
            return;
        }
        adapter.InitSDK();
        mAdMgrDic[sdkType] = adapter;
    }

    /// <summary>
    /// Appends networks to the order, from a list of their codes such as "401,501". Returns false for an empty list, and throws if a code is not
    /// a number.
    /// </summary>
    public bool ParseConfig(string config)
    {
        if (string.IsNullOrEmpty(config))
            return false;
        foreach (var code in config.Split(','))
            mAllADType.Add((EADSDKType)int.Parse(code));
        return true;
    }

    /// <summary>
    /// Passes an entry of the configuration to an adapter: the app's key, or the ID of the place where the advertisement is shown. Throws for any
    /// other entry.
    /// </summary>
    private static void Configure(IADManager adapter, string operation, string value)
    {
        switch (operation)
        {
            case nameof(IADManager.SetAPPKEY): adapter.SetAPPKEY(value); break;
            case nameof(IADManager.SetPOSID): adapter.SetPOSID(value); break;
            default: throw new InvalidDataException($"adapters have no {operation}");
        }
    }
}
