namespace Game;

/// <summary>Starts a match with the settings on the page.</summary>
public sealed partial class InstantActionMaps
{
    /// <summary>The number of soldiers on both sides together, including the player.</summary>
    private int BotNumber => NumberIn(botNumberField!, entries[sTeam].suggestedBots);
    private int RespawnTime => NumberIn(respawnTimeField!, entries[sTeam].respawnTime);

    internal bool GivesAllWeapons => playerHasAllWeaponsToggle!.IsOn;
    internal int PlayerTeam => entries[sTeam].mission ? 0 : teamDropdown!.Value == 2 ? GameManager.SPECTATOR_TEAM : teamDropdown.Value;

    /// <summary>Starts a match with the settings on the page.</summary>
    /// <param name="team">Not used. The player's side is a setting on the page.</param>
    public void StartGame(int team)
    {
        SuggestBots();
        var entry = entries[sTeam];
        var game = GameManager.instance;
        (game.isZombieMode, game.isDifficultZombieMode) = (entry.isZombieMode, entry.isDifficultZombieMode);
        var mode = gameModes[gameModeDropdown!.Value];
        var template = entry.mission ? entry.mission : GameManager.GetGameModePrefab(mode);
        var parameters = new GameModeParameters
        {
            gameModePrefab = template ? template : game.defaultGameModePrefab,
            nightMode = !entry.mission && (nightToggle!.IsOn || mode == GameModeType.Haunted),
            playerHasAllWeapons = GivesAllWeapons,
            bloodExplosions = bloodExplosionsToggle!.IsOn,
            reverseMode = reverseToggle!.IsOn,
            configFlags = configFlagsToggle!.IsOn,
            playerTeam = PlayerTeam,
            actorCount = BotNumber,
            hasExplicitActorCount = botNumberManuallyChanged || !officialEntries.Contains(entry),
            balance = balanceSlider!.Value,
            respawnTime = RespawnTime,
            gameLength = gameLengthDropdown!.Value,
        };
        BalanceToBattalionCount(parameters.balance, out parameters.conquestBattalions[0], out parameters.conquestBattalions[1]);
        if (mode == GameModeType.Haunted)
            game.currentGameMode = mode;
        GameManager.StartLevel(entry, parameters);
    }

    /// <summary>Stores the settings on the page for the next time it opens, whether or not a match was started.</summary>
    private void Remember()
    {
        var game = GameManager.instance;
        game.hasNonDefaultGameModeParameters = true;
        game.gameModeParameters.loadedLevelEntry = sTeam;
        game.gameModeParameters.chosen = new(
            gameModeDropdown!.Value, teamDropdown!.Value, gameLengthDropdown!.Value,
            nightToggle!.IsOn, reverseToggle!.IsOn, configFlagsToggle!.IsOn, GivesAllWeapons, bloodExplosionsToggle!.IsOn)
        {
            BotNumber = botNumberManuallyChanged ? BotNumber : null,
            RespawnTime = respawnTimeManuallyChanged ? RespawnTime : null,
            Balance = balanceManuallyChanged ? balanceSlider!.Value : null,
        };
    }

    private static int NumberIn(TextField field, int orElse) => IsNumber(field.Value, out var number) ? number : orElse;
    private static bool IsNumber(string text, out int number) => int.TryParse(text, out number) && number > 0;
}
