namespace Game;

/// <summary>Puts battalions on the map and moves them from place to place.</summary>
public partial class ConquestCampaign
{
    /// <summary>The places from which the opponent's last march set out.</summary>
    [State] public LevelClickable[] opponentSources = [];
    [State] public LevelClickable? opponentDestination;
    /// <summary>The time until which the player is shown the opponent's last march.</summary>
    [State] public float opponentMarchEnds;

    private const float MARCH_SHOWN = 0.9f;

    public void InstantiateSoldierMiniature(LevelClickable level, int team, bool playAnimation)
    {
        if (!level.HasEmptySoldierSlot())
            return;
        var soldier = soldierPrefab.Copy(Object).Get<SoldierMiniature>()!;
        soldier.SetTeam(team, armoured: level.soldiers.Count % 2 == 1);
        soldier.SetLevel(level);
        if (playAnimation)
            soldier.PlayDropAnimation(Dice.Show.Range(0.6f, 0.8f));
    }

    public void MoveSoldiers(List<SoldierMiniature> soldiers, LevelClickable destination)
    {
        if (soldiers.Count == 0)
        {
            Log.Error("No soldiers were moved");
            return;
        }
        var team = soldiers[0].team;
        if (team != destination.owner && destination.HasAnySoldiers())
        {
            SetupBattle(soldiers, destination, canCancel: isPlayerTurn, canAutoResolve: true);
            return;
        }
        var mayMoveAgain = destination.moveAgain;
        destination.SetMoveAgainEnabled(false);
        if (destination.owner != team)
            Capture(destination, team);
        foreach (var soldier in soldiers)
        {
            // A battalion that finds no room has marched in vain, but counts as having acted: otherwise the opponent would try it for ever.
            var arrived = soldier.TransitionToLevel(destination, useArcTransition: true);
            soldier.SetTapped(!arrived || !mayMoveAgain);
        }
    }

    public void CarryOutAiMove(ConquestMove move)
    {
        Log.Trace("AI Move: " + move);
        var marching = new List<SoldierMiniature>();
        foreach (var source in move.GetSources())
            foreach (var soldier in source.level.GetUntappedSoldiers(source.count))
                if (source.level == move.destination)
                    soldier.SetTapped(true);
                else
                    marching.Add(soldier);
        if (marching.Count == 0)
            return;
        Log.Trace("Moving soldiers: " + marching.Count);
        (opponentSources, opponentDestination, opponentMarchEnds) = ([.. marching.Select(soldier => soldier.level).Distinct()], move.destination, Clock.Time + MARCH_SHOWN);
        MoveSoldiers(marching, move.destination);
    }

    private void Capture(LevelClickable level, int team)
    {
        level.SetOwner(team);
        UpdateAllResourcesAndGains();
    }
}
