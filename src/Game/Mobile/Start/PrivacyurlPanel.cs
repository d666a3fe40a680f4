namespace Game;

/// <summary>The very first scene: asks once whether the player agrees to the terms, and waits for the answer.</summary>
public sealed class PrivacyurlPanel : Component
{
    private const string KEY = "Privacy";
    private const int NEXT = 1;

    public SceneObject? PrivacyPanel;
    /// <summary>Where agreement and privacy policy can be read; empty where there are none.</summary>
    public string agreementUrl = "", privacyUrl = "";
    public Button? yes, no, agreement, privacy;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        yes!.Clicked += YesButon;
        no!.Clicked += NoButon;
        agreement!.Clicked += OnAgreement;
        privacy!.Clicked += OnPrivacy;
        agreement.Object.SetActive(agreementUrl.Length > 0);
        privacy.Object.SetActive(privacyUrl.Length > 0);
    }

    protected override void OnStarted()
    {
        var knows = Preferences.Has(KEY);
        PrivacyPanel!.SetActive(!knows);
        // Whoever has asked for a level on the command line is on the way there already.
        if (knows && GameManager.instance is not { lastMapEntry: not null })
            Scenes.Load(NEXT);
        else if (!knows && Window.Gl is not null)
            Schedule(nameof(MenuLand.Read), () => Run(MenuLand.Read()), 0.2f);       // loads what menu and battles need while the player reads the terms
    }

    public void YesButon()
    {
        Preferences.Set(KEY, "Agreement");
        Preferences.Save();
        Scenes.Load(NEXT);
        PrivacyPanel!.SetActive(false);
    }

    public void NoButon() => Window.AskToClose();
    public void OnAgreement() => Browser.Open(agreementUrl);
    public void OnPrivacy() => Browser.Open(privacyUrl);
}
