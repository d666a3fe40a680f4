using System.Net.NetworkInformation;

namespace Game;

/// <summary>The title screen: from here the player goes into the menu.</summary>
public sealed class SceneGameLogin : Component
{
    private const int MENU = 2;

    public static SceneGameLogin? ins;
    /// <summary>Whether the title is shown for the first time since the game was started. Only then is the network checked.</summary>
    private static bool isFirstLogin = true;

    public SceneObject? ui;
    public Button? offline, online, newGame;

    protected override void OnCreated()
    {
        Widgets.Fill(this);
        offline!.Clicked += OnClickOffLineMode;
        online!.Clicked += OnClickOnLineMode;
        newGame!.Clicked += OnClickNewGame;
    }

    protected override void OnStarted()
    {
        ins = this;
        ui.Switch(true);
        MainMenu.ChangeBgm(0);
        RunForever.ClearHasWatchAD();
        if (isFirstLogin)
            RunForever.CheckNetCondition();
        isFirstLogin = false;
        CheckNewGameStatus();
    }

    /// <summary>Shows a picture that advertises another game, if the online settings name one. Called again when these settings arrive.</summary>
    public void CheckNewGameStatus()
    {
        var address = ConfigDyncmicClient.ins.newGameImageURL;
        newGame!.Object.SetActive(false);
        if (address.Length > 0)
            Run(ShowNewGame(address));
    }

    public void OnClickNewGame()
    {
        if (ConfigDyncmicClient.ins.newGameClickURL is { Length: > 0 } address)
            Browser.Open(address);
    }

    public void OnClickOnLineMode()
    {
        var needed = ConfigDyncmicClient.ins.NetworkModeUnlockMatchCount;
        if (!NetworkInterface.GetIsNetworkAvailable())
            UIManager.ShowFlowText(GameManager.Localized("无网络连接", "There is no network"), false);
        else if (Preferences.Get("MatchCount", 0) < needed)
            UIManager.ShowFlowText(GameManager.Localized($"你好新兵，请在单人游戏中获取{needed}场胜利再进入联网对战。",
                $"Hello recruit! Win {needed} battles of your own before you fight online."), false);
    }

    public void OnClickOffLineMode()
    {
        MenuLand.HandOn();
        Scenes.Load(MENU);
    }

    private IEnumerator<Wait> ShowNewGame(string address)
    {
        var picture = PictureCache.Load(address);
        yield return Wait.Work(picture);
        if (picture.Result is not { } texture)
            yield break;
        newGame!.Get<Image>()!.Sprite = new Sprite(texture);
        newGame.Object.SetActive(true);
    }

    [ResetsStatics]
    private static void Reset()
    {
        ins = null;
        isFirstLogin = true;
    }
}
