namespace Game;

/// <summary>Whose a vehicle is: squads claim it before they get in, and the player may take it from them.</summary>
public partial class Vehicle
{
    /// <summary>The player's squad may turn others out of it.</summary>
    public bool canBeTakenOverByPlayerSquad = true;
    [State] public bool claimedByPlayer, claimedBySquad;
    [State] public Squad? claimingSquad;
    /// <summary>Where the player sends his men to get in.</summary>
    [State] public SquadOrderPoint? squadOrderPoint;

    public bool IsUnclaimed() => !claimedBySquad && !claimedByPlayer;

    public void SquadClaim(Squad squad)
    {
        (claimedBySquad, claimingSquad) = (true, squad);
        if (!squadOrderPoint)
            return;
        if (squad.team != GameManager.PlayerTeam())
            squadOrderPoint.Enabled = false;
        else
            squadOrderPoint.type = squad.HasPlayerLeader() ? SquadOrderPoint.ObjectiveType.Exit : SquadOrderPoint.ObjectiveType.Commandeer;
    }

    public void DropSquadClaim()
    {
        (claimedBySquad, claimingSquad) = (false, null);
        if (squadOrderPoint)
            (squadOrderPoint.Enabled, squadOrderPoint.type) = (!dead, SquadOrderPoint.ObjectiveType.Enter);
    }

    /// <summary>Takes it from whoever has it. Friends come along when they may; enemies who were on their way to it turn back.</summary>
    public void CommandeerBySquad(Squad squad)
    {
        if (claimingSquad?.team != squad.team)
            KickOutSquad();
        var former = claimingSquad;
        if (former == squad)
            return;
        if (former is not null)
            former.squadVehicle = null;
        squad.OwnVehicle(this);
        if (former is { aiMembers: [{ modifier.canJoinPlayerSquad: true }, ..] })
            former.JoinSquad(squad);
    }

    /// <summary>All but the player's own men have to get out.</summary>
    public void KickOutSquad()
    {
        if (claimingSquad is not { } squad || squad.HasPlayerLeader())
            return;
        squad.ExitVehicle();
    }

    /// <summary>A mode may have given it another order already.</summary>
    private void ShowToSquadLeader(string picture)
    {
        if (squadOrderPoint)
            return;
        squadOrderPoint = OrderManager.CreateOrderPoint(Transform, SquadOrderPoint.ObjectiveType.Enter, picture);
        squadOrderPoint.targetText = name;
    }
}
