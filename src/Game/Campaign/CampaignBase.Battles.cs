namespace Game;

/// <summary>Begins a real match for a place of the map. The campaign's state remembers the place until the map opens again.</summary>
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

    /// <summary>
    /// Writes the result of a battle into the campaign's file at once, so that it counts no matter how the player leaves the game afterwards.
    /// </summary>
    /// <param name="result">Null when the battle begins, or begins again.</param>
    internal static void KeepResult(BattleResult? result)
    {
        if (cachedState is not { isInBattle: true } state || !GameManager.GameParameters().useConquestRules || state.battleResult == result)
            return;
        state.battleResult = result;
        state.SerializeAutoSave();
    }

    private GameModeParameters DefaultParameters() => new() { playerHasAllWeapons = false, playerTeam = playerTeam };

    protected virtual void SetGameParameters(GameModeParameters parameters) { }
}
