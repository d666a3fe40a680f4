namespace Game;

/// <summary>
/// Asks for the player's name and identity number, and decides whether he may play now, in editions where the law requires it. Only the day of his
/// birth is kept. The panel lies over all scenes; it is only made if the configuration asks for it.
/// </summary>
public sealed class RealName : Component
{
    private const string VERIFIED = "REALNAME", IdentityCard = "IdentityCard";
    private const int CONSENT = 0;
    private const float SUCCESS_SECONDS = 1, LOOK_AGAIN = 20;

    public static RealName? ins;

    /// <summary>The panel with the questions, and the one that a minor sees outside his hour.</summary>
    public SceneObject? Background, OverTime;
    public TextField? IDInputFied, NameInputFied;
    public Button? Confirm, quitButton, detailButton;
    public Text? Tips;
    public SceneObject? succeedTips, xiangxiTip;
    private DateTime? birth;
    private float lookedAt;

    /// <summary>Whether the player has answered, now or in an earlier run.</summary>
    public bool m_CompleteRealName => birth is not null;

    public static void AskWhereItIsWanted()
    {
        if (ConfigDyncmicClient.ins.ChildrenProtectionSwitch && !ins)
            Content.Load<Template>("screens/identity")?.Make();
    }

    protected override void OnCreated()
    {
        ins = this;
        Scenes.Keep(Object);
        Widgets.Fill(this);
        Confirm!.Clicked += OnClickVerify;
        quitButton!.Clicked += Quit;
        detailButton!.Clicked += () => xiangxiTip!.SetActive(!xiangxiTip.IsActive);
        IDInputFied!.Changed += CorrectIDInput;
        NameInputFied!.Changed += _ => Tips!.Object.SetActive(false);
        foreach (var hidden in (ReadOnlySpan<SceneObject>)[OverTime!, Tips!.Object, succeedTips!, xiangxiTip!])
            hidden.SetActive(false);
        birth = Preferences.Get(VERIFIED, 0) == 0 ? null : StoredBirth();
        ShowQuestions();
        InPlayGameTime();
    }

    /// <summary>Checks now and then whether a minor may still play: his hour may end while he does.</summary>
    protected override void OnFrame()
    {
        ShowQuestions();
        if (Clock.UnscaledTime - lookedAt > LOOK_AGAIN)
            InPlayGameTime();
    }

    public void OnClickVerify()
    {
        var (name, id) = (NameInputFied!.Value.Trim(), IDInputFied!.Value.Trim());
        if (name.Length == 0 || !IDAuthenticate.CheckName(name) || !IDAuthenticate.CheckIDCard18(id))
            Refuse("姓名或身份证号码有误。", "The name or the number is not right.");
        else
            Run(Verify(name, id));
    }

    private IEnumerator<Wait> Verify(string name, string id)
    {
        var settings = ConfigDyncmicClient.ins;
        if (!settings.TencentVerify && !settings.ServerVerify)
        {
            Accept(id, isChecked: true);
            yield break;
        }
        if (settings.TencentVerify && !CloudIdentity.IsThere)
        {
            Refuse("实名认证服务不可用。", "The service that checks names is not available.");
            yield break;
        }
        Confirm!.Interactable = false;
        if (settings.TencentVerify)
        {
            var answer = CloudIdentity.Check(name, id);
            yield return Wait.Work(answer);
            if (answer is { IsCompletedSuccessfully: true, Result: true })
                Accept(id, isChecked: true);
            else
                Refuse("认证失败，请重试。", "That could not be confirmed. Please try again.");
        }
        else
        {
            var answer = IDAuthenticationTool.Authenticate(name, id, settings.ServerIp, useNet: true);
            yield return Wait.Work(answer);
            if (answer.Result is IDAuthenticateResult.Success or IDAuthenticateResult.LoacalAuthenticateSuccess or IDAuthenticateResult.JustSave or IDAuthenticateResult.SelfError)
                Accept(id, isChecked: answer.Result != IDAuthenticateResult.SelfError);
            else
                Refuse("认证失败，请重试。", "That could not be confirmed. Please try again.");
        }
        Confirm.Interactable = true;
    }

    /// <summary>Accepts the player's identity number: only the day of birth in it is kept, and the questions close.</summary>
    /// <param name="isChecked">False when the server was not reached: the player may go on for today, and is asked again at the next start.</param>
    private void Accept(string id, bool isChecked)
    {
        birth = IDAuthenticate.BirthOf(id);
        if (isChecked)
        {
            Preferences.Set(VERIFIED, 1);
            Preferences.Set(IdentityCard, IDAuthenticate.Mask(id));
            Preferences.Save();
        }
        IDInputFied!.Value = NameInputFied!.Value = "";
        succeedTips!.SetActive(true);
        Schedule(nameof(succeedTips), () => succeedTips.SetActive(false), SUCCESS_SECONDS);
        ShowQuestions();
        InPlayGameTime();
    }

    /// <summary>Shows the questions until they are answered, but not in the first scene of all, which asks whether anything may be kept.</summary>
    private void ShowQuestions() => Background!.SetActive(birth is null && Scenes.Active.BuildIndex != CONSENT);

    private void Refuse(string chinese, string english)
    {
        IDInputFied!.Value = NameInputFied!.Value = "";
        Tips!.Value = GameManager.Localized(chinese, english);
        Tips.Object.SetActive(true);
    }

    /// <summary>
    /// Ends the game. The panel goes away first, since the map editor may ask about unsaved changes: if the player then stays to save them, the
    /// panel soon comes back.
    /// </summary>
    private void Quit()
    {
        OverTime!.SetActive(false);
        lookedAt = Clock.UnscaledTime;
        Window.AskToClose();
    }

    private void InPlayGameTime()
    {
        lookedAt = Clock.UnscaledTime;
        OverTime!.SetActive(birth is { } day && !PlayTime.MayPlay(day, Clock.Now, ConfigDyncmicClient.ins.ChildrenProtectionDay));
    }

    /// <summary>
    /// The stored day of birth; null when there is none that can be read. Older versions stored the whole number, which is cut down at
    /// once.
    /// </summary>
    private static DateTime? StoredBirth()
    {
        var stored = Preferences.Get(IdentityCard, "");
        if (IDAuthenticate.BirthOf(stored) is not { } day)
            return null;
        if (stored != IDAuthenticate.Mask(stored))
        {
            Preferences.Set(IdentityCard, IDAuthenticate.Mask(stored));
            Preferences.Save();
        }
        return day;
    }

    /// <summary>Removes letters that the player types into the number, except for the X that may end it.</summary>
    private void CorrectIDInput(string text)
    {
        Tips!.Object.SetActive(false);
        if (text.Length > 0 && !char.IsAsciiDigit(text[^1]) && !(text.Length >= 18 && text[^1] == 'X'))
            IDInputFied!.Value = text[..^1];
    }
}
