namespace Game;

/// <summary>How the player puts a march together: first battalions of one place, then the destination, then more battalions from around it.</summary>
public partial class ConquestCampaign
{
    [State] public readonly List<LevelClickable> selectedLevels = [];
    /// <summary>The battalions of the march, in the order in which they were picked up.</summary>
    [State] public readonly List<SoldierMiniature> selectedSoldiers = [];
    [State] public LevelClickable? destinationLevel;
    /// <summary>The place under the pointer, and the place on which the pointer has rested for a moment.</summary>
    [State] public LevelClickable? hoveredLevel, focusedLevel;

    /// <summary>How many battalions may march. If the destination is the player's own, it is no more than the place has room for.</summary>
    private int SelectionLimit => MAX_SOLDIERS_PER_MOVE - (destinationLevel && destinationLevel.owner == playerTeam ? destinationLevel.soldiers.Count : 0);

    public bool LevelIsSelected(LevelClickable level) => selectedLevels.Contains(level);
    public bool HasSelectedAnyLevel() => selectedLevels.Count > 0;

    public override void OnLevelClicked(LevelClickable level)
    {
        if (!isPlayerTurn)
            return;
        if (!LevelIsSelected(level) && level != destinationLevel)
        {
            if (CanSetSource(level))
            {
                if (!MakeRoomInSelection(level))
                    return;
                selectedLevels.Add(level);
            }
            else if (CanSetDestination(level))
                SetDestinationLevel(level);
            else
                Note.Show(GetMarchObstacle(level));
        }
        // A battalion from elsewhere is only set down if there is one left here to lift.
        if (LevelIsSelected(level) && level.soldiers.Exists(static soldier => !soldier.isPickedUp && !soldier.isTapped) && MakeRoomInSelection(level) && level.PickUpSoldier() is var soldier && soldier)
            selectedSoldiers.Add(soldier);
    }

    public override void OnLevelRightClicked(LevelClickable level)
    {
        if (isPlayerTurn && LevelIsSelected(level))
            SetDownSoldierForLevel(level);
    }

    public override void OnLevelStartHover(LevelClickable level) => hoveredLevel = level;
    public override void OnLevelEndHover(LevelClickable level) => hoveredLevel = focusedLevel = null;
    public override void OnLevelHoverStay(LevelClickable level) => focusedLevel = level;

    public override bool OnNothingRightClicked()
    {
        if (!isPlayerTurn || !HasSelectedAnyLevel())
            return false;
        CancelMove();
        return true;
    }

    public bool CanSetDestination(LevelClickable level) => selectedLevels.Count == 1 && !destinationLevel && level.HasConnectionTo(selectedLevels[0]);

    private bool CanSetSource(LevelClickable level) => level.owner == playerTeam && level.HasAnyUntappedSoldiers()
        && (!HasSelectedAnyLevel() || destinationLevel && level.HasConnectionTo(destinationLevel));

    /// <summary>Tells the player why his click on this place moves no battalion.</summary>
    public string GetMarchObstacle(LevelClickable level)
    {
        if (destinationLevel && level.owner != playerTeam)
            return GameManager.Localized($"部队已准备前往{destinationLevel.ShownName}", $"This march goes to {destinationLevel.ShownName}");
        if (HasSelectedAnyLevel())
        {
            var (from, to) = destinationLevel ? (level, destinationLevel!) : (selectedLevels[0], level);
            if (!from.HasConnectionTo(to))
                return GameManager.Localized($"从{from.ShownName}到{to.ShownName}没有路", $"No way from {from.ShownName} to {to.ShownName}");
        }
        return level.owner != playerTeam ? GameManager.Localized($"{level.ShownName}不是你的", $"{level.ShownName} is not yours")
            : level.HasAnySoldiers() ? GameManager.Localized($"{level.ShownName}的部队本回合已行动过", $"Whoever stands at {level.ShownName} has acted this turn")
            : GameManager.Localized($"{level.ShownName}没有部队", $"Nobody stands at {level.ShownName}");
    }

    private void SetDestinationLevel(LevelClickable level)
    {
        if (level.owner == playerTeam && !level.HasEmptySoldierSlot())
            Note.Show(GameManager.Localized($"{level.ShownName}已满员", $"{level.ShownName} is full"));
        destinationLevel = level;
        foreach (var soldier in selectedSoldiers.Take(selectedSoldiers.Count - SelectionLimit).ToArray())
            SetDownSoldierForLevel(soldier.level);
    }

    /// <summary>
    /// Makes room for a battalion from this place in a march that is full, by taking out one from another place. Returns false if all of them
    /// come from this place.
    /// </summary>
    private bool MakeRoomInSelection(LevelClickable level)
    {
        if (selectedSoldiers.Count < SelectionLimit)
            return true;
        var other = selectedLevels.Find(selected => selected != level);
        if (!other)
            return false;
        SetDown(other!);
        return true;
    }

    private void SetDownSoldierForLevel(LevelClickable level)
    {
        SetDown(level);
        if (!HasSelectedAnyLevel())
            CancelMove();
    }

    private void SetDown(LevelClickable level)
    {
        if (level.SetDownSoldier() is var soldier && soldier)
            selectedSoldiers.Remove(soldier);
        if (!level.HasAnyPickedUpSoldiers())
            selectedLevels.Remove(level);
    }

    public void CancelMove()
    {
        foreach (var soldier in selectedSoldiers)
            soldier.SetDown();
        selectedSoldiers.Clear();
        selectedLevels.Clear();
        destinationLevel = null;
    }

    public void CommitPlayerMove()
    {
        if (!isPlayerTurn || !destinationLevel)
            return;
        MoveSoldiers(selectedSoldiers, destinationLevel!);
        CancelMove();
    }
}
