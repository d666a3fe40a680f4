namespace Game;

/// <summary>What a scripted mode may change before its match begins.</summary>
public sealed class SgmModifyRulesArgs
{
    public bool noVehicles, noTurrets, nightMode;
    public WTeam playerTeam;
    public float balance;
    /// <summary>Whether the dead come back in waves, as in other modes.</summary>
    public bool spawnDeadActors;

    public int difficulty { get; } = Options.GetDropdown(OptionDropdown.Id.Difficulty);

    public void CopyFrom(GameModeParameters match) =>
        (noVehicles, noTurrets, nightMode, playerTeam, balance) = (match.noVehicles, match.noTurrets, match.nightMode, (WTeam)match.playerTeam, match.balance);

    public void CopyTo(GameModeParameters match) =>
        (match.noVehicles, match.noTurrets, match.nightMode, match.playerTeam, match.balance) = (noVehicles, noTurrets, nightMode, (int)playerTeam, balance);
}
