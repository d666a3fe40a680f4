namespace Game.Tests;

/// <summary>The land of the campaign without the room around it.</summary>
public abstract class CampaignStage : FreshGame
{
    protected ConquestCampaign campaign = null!;

    protected CampaignStage()
    {
        Content.AddGameFolders();
        Log.Lowest = LogLevel.Warning;
        GameManagerTests.Make();
    }

    protected static CampaignState State => CampaignBase.cachedState!;

    /// <summary>Starts a new campaign, or goes on with the one in memory.</summary>
    protected void Open()
    {
        if (campaign)
            campaign.Object.DestroyNow();
        campaign = Content.Load<Template>("prefabs/campaign/conquest")!.Make().Get<ConquestCampaign>()!;
        Loop.Frame(1 / 60.0);
    }

    /// <summary>Places are numbered from 1.</summary>
    protected LevelClickable Place(int number) => campaign.levels[number - 1];

    /// <param name="land">For each place its owner, B, R or -, and how many battalions stand there.</param>
    protected void Set(string land)
    {
        foreach (var (level, text) in campaign.levels.Zip(land.Split(' ')))
        {
            while (level.HasAnySoldiers())
                level.soldiers[0].Die();
            level.SetOwner("BR".IndexOf(text[0]));
            for (var i = 0; i < (text.Length > 1 ? text[1] - '0' : 0); i++)
                campaign.InstantiateSoldierMiniature(level, level.owner, playAnimation: false);
        }
        campaign.UpdateAllResourcesAndGains();
    }

    /// <summary>The first twelve places, which the tests know; new ones come behind them.</summary>
    protected string Land() => string.Join(' ', campaign.levels.Take(12).Select(level => level.owner < 0 ? "-" : $"{"BR"[level.owner]}{level.soldiers.Count}"));
}
