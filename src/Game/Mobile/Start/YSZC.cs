namespace Game;

/// <summary>The consent panel of the edition for a phone maker's store, whose services start with the answer.</summary>
public sealed class YSZC : Component
{
    private const string KEY = "XMInit";

    public Button? Agree, YSZCjm, DisAgree;
    public SceneObject? Bg;
    /// <summary>Where the store's privacy policy can be read; empty where there is none.</summary>
    public string privacyUrl = "";

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        YSZCjm!.Object.SetActive(privacyUrl.Length > 0);
        if (!Preferences.Has(KEY))
            Preferences.Set(KEY, 0);
    }

    protected override void OnStarted()
    {
        if (Preferences.Get(KEY, 0) == 1)
        {
            Bg.Switch(false);
            XiaoMiLoginMgr.ins!.InitSDK();
        }
        Agree!.Clicked += OnAgree;
        DisAgree!.Clicked += XiaoMiLoginMgr.ins!.XiaoMiQuit;
        YSZCjm!.Clicked += () => Browser.Open(privacyUrl);
    }

    private static void OnAgree()
    {
        XiaoMiLoginMgr.ins!.InitSDK();
        XiaoMiLoginMgr.ins.XiaoMiAgreenPrivacy();
        Preferences.Set(KEY, 1);
        Preferences.Save();
    }
}
