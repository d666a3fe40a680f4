using System.Text;

namespace Game;

/// <summary>Reads the services' configuration: first the one that came with the game, then a newer one from the network.</summary>
public sealed partial class RunForever
{
    private const int LONGEST_CONFIGURATION = 1 << 20;

    /// <summary>Which kinds of advertisements are switched on. With <see cref="GoogleTest"/>, Google's network runs in its test mode.</summary>
    public bool EnableADReward, EnableADFullScreen, EnableADSplash, EnableADBanner, GoogleTest;
    /// <summary>For each kind of advertisement, the name by which Google's network knows the place where it is shown.</summary>
    public string GADReward = "", GADInter = "", GADSplash = "", GADBanner = "";
    /// <summary>Whether the advertisement SDK is ready.</summary>
    public bool IsInitGAD;

    /// <summary>Applies the configuration that came with the game, so that nobody waits for the network, and then asks for a newer one.</summary>
    private void ReadConfiguration()
    {
        Preferences.Set("NoWatchAD", 0);
        Install(() => File.ReadAllText(Content.Find("services/configuration.json") ?? throw new FileNotFoundException("no configuration")));
        if (ServiceSettings.Current.ConfigurationAddress is { Length: > 0 } address)
            Run(Download(address));
    }

    /// <summary>Downloads a newer configuration and applies it.</summary>
    private IEnumerator<Wait> Download(string address)
    {
        var answer = Web.Get(address, LONGEST_CONFIGURATION);
        yield return Wait.Work(answer);
        Install(() => Encoding.UTF8.GetString(answer.GetAwaiter().GetResult()));
    }

    /// <summary>Applies a configuration, or reports an error and changes nothing if it cannot be read.</summary>
    internal void Install(Func<string> text)
    {
        try
        {
            Apply(ConfigDyncmicClient.Read(text()));
        }
        catch (Exception failure)
        {
            NetError = true;
            Log.Warning($"NetError {failure.Message}");
        }
    }

    private void Apply(ConfigDyncmicClient configuration)
    {
        VersionOut = false;
        (IsHaveBlood, IsReviewMode, IsDazuRoFight) = (configuration.IsHaveBlood, configuration.IsReviewMode, configuration.IsDazuRoFight);
        (EnableADReward, EnableADFullScreen) = (configuration.EnableADReward, configuration.EnableADFullScreen);
        (EnableADSplash, EnableADBanner, GoogleTest) = (configuration.EnableADSplash, configuration.EnableADBanner, configuration.GoogleTest);
        (GADReward, GADInter, GADSplash, GADBanner) = (configuration.GADReward, configuration.GADInter, configuration.GADSplash, configuration.GADBanner);
        (FullDjsJGTime, FullDJS) = (configuration.FullDjsJGTime, configuration.FullDJS);
        if (!Preferences.Has(Options.QUALITY_LEVEL))
        {
            Preferences.Set(Options.QUALITY_LEVEL, 1);
            Options.dropdowns.Load();
            Preferences.Set("PaoFen", 0);
            Preferences.Set("ChoseDiTu", 1);
        }
        if (configuration.weapon1_ad_list1.Count > 0)
            ConfigDyncmicClient.ins = configuration;
        Stop(firstWait);
        firstWait = Run(FullDaoJiShi());
        // The name says the opposite of what it means: 1 when advertisements have to be watched. Where there are none, all that costs one elsewhere is free.
        Preferences.Set("NoWatchAD", GoogleAdMobManager.Sdk is null ? 0 : 1);
        if (GoogleAdMobManager.Sdk is not null)
            GoogleAdMobManager.Instance.InitGAD();
        RealName.AskWhereItIsWanted();
        if (SceneGameLogin.ins)
            SceneGameLogin.ins.CheckNewGameStatus();
    }
}
