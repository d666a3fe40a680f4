using System.Net.NetworkInformation;

namespace Game;

/// <summary>
/// Tells the player that the network is gone, and leads him back to the menu unless it returns in time. Only editions that need the network use
/// it.
/// </summary>
public sealed class Tips : Component
{
    private const int SECONDS = 10, CHECKS = 5;

    private static Tips? instance;

    public Text? TipWord;

    /// <summary>Tells the player that the network is gone, and begins to count down.</summary>
    public static void ShowTipWord()
    {
        if (!instance)
            Content.Load<Template>("screens/ui/network")?.Make();
        if (instance)
            instance.Run(instance.CountDown());
    }

    /// <summary>Checks a few times whether the network is back. If it is, the warning and its countdown go away.</summary>
    public static void StopTipWord()
    {
        if (instance)
            instance.Run(instance.Check());
    }

    protected override void OnCreated()
    {
        instance = this;
        Scenes.Keep(Object);
        Widgets.Fill(this);
    }

    private IEnumerator<Wait> CountDown()
    {
        for (var left = SECONDS - 1; left >= 0; left--)
        {
            TipWord!.Value = GameManager.Localized($"当前网络异常（{left}s）...", $"The network is gone ({left}s)...");
            yield return Wait.RealSeconds(1);
        }
        Object.Destroy();
        GameManager.ReturnToMenu();
    }

    private IEnumerator<Wait> Check()
    {
        for (var tries = 0; tries < CHECKS; tries++)
        {
            yield return Wait.RealSeconds(2);
            if (!NetworkInterface.GetIsNetworkAvailable())
                continue;
            Object.Destroy();
            yield break;
        }
    }
}
