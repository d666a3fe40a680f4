namespace Game;

/// <summary>
/// The panel that asks for consent to the privacy policy, in the edition for a phone maker's store. The store's services start once the
/// player agrees; if he refuses, the game ends.
/// </summary>
public sealed class YSZC : Component
{
    private const string KEY = "XMInit";

    public Button? Agree, YSZCjm, DisAgree;
    public SceneObject? Bg;
    /// <summary>Web address of the store's privacy policy; empty if there is none.</summary>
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
