namespace Game;

// Hands a place over to a real match; the state remembers it until the map opens again.
public partial class CampaignBase
{
    public void StartLevelClickable(LevelClickable level)
    {
        var parameters = DefaultParameters();
        parameters.gameModePrefab = GameManager.GetGameModePrefab(level.defaultGameMode);
        SetGameParameters(parameters);
        cachedState!.SaveStartLevelClickable(level);
        AutoSave(startBattle: true);
        GameManager.instance.ArmForCampaign(new GameInfoContainer(GetTeamInfo(0), GetTeamInfo(1)));
        GameManager.StartLevel(new InstantActionMaps.MapEntry { name = level.ShownName, sceneName = level.sceneName, image = level.displayImage }, parameters);
    }

    private GameModeParameters DefaultParameters() => new() { playerHasAllWeapons = false, playerTeam = playerTeam };

    protected virtual void SetGameParameters(GameModeParameters parameters) { }
}
