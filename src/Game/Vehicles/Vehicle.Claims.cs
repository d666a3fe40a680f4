namespace Game;

/// <summary>Who a vehicle belongs to: squads claim one before they get in, and the player can take it from them.</summary>
public partial class Vehicle
{
    /// <summary>Whether the player's squad can take the vehicle over from another squad.</summary>
    public bool canBeTakenOverByPlayerSquad = true;
    [State] public bool claimedByPlayer, claimedBySquad;
    [State] public Squad? claimingSquad;
    /// <summary>The marker on the vehicle by which the player orders his squad to get in.</summary>
    [State] public SquadOrderPoint? squadOrderPoint;

    public bool IsUnclaimed() => !claimedBySquad && !claimedByPlayer;

    public void SquadClaim(Squad squad)
    {
        (claimedBySquad, claimingSquad) = (true, squad);
        if (!squadOrderPoint)
            return;
        if (squad.team != GameManager.PlayerTeam() || !canBeTakenOverByPlayerSquad && !squad.HasPlayerLeader())
            squadOrderPoint.Enabled = false;
        else
            squadOrderPoint.type = squad.HasPlayerLeader() ? SquadOrderPoint.ObjectiveType.Exit : SquadOrderPoint.ObjectiveType.Commandeer;
    }

    public void DropSquadClaim()
    {
        (claimedBySquad, claimingSquad) = (false, null);
        if (!squadOrderPoint)
            return;
        // The player's men can sit in more vehicles than the one that their squad has claimed.
        var isHis = Driver() is { IsAlive: true, aiControlled: true } driver && driver.controller.IsOnPlayerSquad();
        (squadOrderPoint.Enabled, squadOrderPoint.type) = (!dead, isHis ? SquadOrderPoint.ObjectiveType.Exit : SquadOrderPoint.ObjectiveType.Enter);
    }

    /// <summary>Gives the vehicle to another squad. Friends who had it join that squad if they may; enemies have to get out or turn back.</summary>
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

    /// <summary>Makes the vehicle's squad get out, unless the player leads it.</summary>
    public void KickOutSquad()
    {
        if (claimingSquad is not { } squad || squad.HasPlayerLeader())
            return;
        squad.ExitVehicle();
    }

    /// <summary>Adds the marker by which the player sends his squad to the vehicle, unless a game mode has added another one already.</summary>
    private void ShowToSquadLeader(string picture)
    {
        if (squadOrderPoint)
            return;
        squadOrderPoint = OrderManager.CreateOrderPoint(Transform, SquadOrderPoint.ObjectiveType.Enter, picture);
        squadOrderPoint.targetText = name;
    }
}
