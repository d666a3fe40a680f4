namespace Game;

/// <summary>Communicates with the services of the phone maker's store, on phones that have them.</summary>
public sealed class XiaoMiLoginMgr : Component
{
    public static XiaoMiLoginMgr? ins;

    /// <summary>The function that calls a method of the store's bridge by name. There is none on a desktop.</summary>
    public static Action<string>? Plugin { get; set; }

    protected override void OnCreated()
    {
        if (ins)
        {
            Object.DestroyNow();
            return;
        }
        ins = this;
        Scenes.Keep(Object);
    }

    /// <summary>Starts the store's services. The game goes on whether they start or not.</summary>
    public void InitSDK()
    {
        try
        {
            Call("Init");
        }
        catch (Exception failure)
        {
            Log.Error($"{Name} init error: {failure.Message}");
        }
        Scenes.Load("Splash");
    }

    /// <summary>Ends the game in the way that the store requires. Without a store, the game just ends.</summary>
    public void XiaoMiQuit()
    {
        Call("setExitClickListener");
        if (Plugin is null)
            Window.AskToClose();
    }

    public void XiaoMiAgreenPrivacy() => Call("AgreenPrivacy");

    private static void Call(string method)
    {
        if (Plugin is null)
            Log.Error("Can't find XiaoMiBridge");
        else
            Plugin(method);
    }

    [ResetsStatics]
    private static void Reset()
    {
        ins = null;
        Plugin = null;
    }
}
