namespace Game;

public sealed partial class RunForever
{
    private void ReadConfiguration()
    {
        try
        {
            Apply(ConfigDyncmicClient.Read(File.ReadAllText(Content.Find("services/configuration.json") ?? throw new FileNotFoundException("no configuration"))));
        }
        catch (Exception failure)
        {
            NetError = true;
            Log.Warning($"NetError {failure.Message}");
        }
    }

    private void Apply(ConfigDyncmicClient configuration)
    {
        (IsHaveBlood, IsReviewMode, IsDazuRoFight) = (configuration.IsHaveBlood, configuration.IsReviewMode, configuration.IsDazuRoFight);
        EnableADReward = configuration.EnableADReward;
        // 0: what elsewhere costs an advertisement is given at once.
        Preferences.Set("NoWatchAD", 0);
        if (!Preferences.Has(Options.QUALITY_LEVEL))
        {
            Preferences.Set(Options.QUALITY_LEVEL, 1);
            Options.dropdowns.Load();
            Preferences.Set("PaoFen", 0);
            Preferences.Set("ChoseDiTu", 1);
        }
        if (configuration.weapon1_ad_list1 is { Count: > 0 })
            ConfigDyncmicClient.ins = configuration;
    }
}
