namespace Game;

/// <summary>A place of the campaign's map: who holds it, which battalions stand there, what it yields and which places it is linked to.</summary>
public sealed class LevelClickable : CommandRoomClickable
{
    public const float RADIUS = 0.08f;

    public string displayName = "", description = "", sceneName = "";
    public string displayNameCn = "", descriptionCn = "";
    public Sprite? displayImage;
    public GameModeType defaultGameMode = GameModeType.Domination;
    public int defaultOwner = -1, startBattalionCount;
    /// <summary>
    /// Whether battalions that arrive at this place may march on in the same turn, if it belongs to their team. In each turn, only the first
    /// group to arrive may.
    /// </summary>
    public bool isMoveAgainTile;
    public bool isHq;
    public int recruitsPerTurn, recruitCost;
    public ResourceType recruitCostType;
    public ResourceProduction[] production = [];

    /// <summary>The spots where battalions stand, in the order in which they are filled.</summary>
    public Transform[] soldierRootTransforms = [];
    public SceneObject? blueOwnerIndicator, redOwnerIndicator, moveAgainIndicatorActive, moveAgainIndicatorInactive;
    /// <summary>The point above which the panel with the place's name and details stands.</summary>
    public Transform? highlightHoverRoot;

    [State] public int owner = -1;
    [State] public int remainingRecruits;
    [State] public bool moveAgain;
    [State] public readonly List<SoldierMiniature> soldiers = new(ConquestCampaign.MAX_SOLDIERS_PER_LEVEL);

    // A list, because the opponent's choice between equally long paths depends on their order.
    private readonly List<(LevelClickableConnection Via, LevelClickable To)> connections = [];

    /// <summary>The place's name in the player's language.</summary>
    public string ShownName => GameManager.Localized(displayNameCn, displayName);
    public string ShownDescription => GameManager.Localized(descriptionCn, description);

    protected override void OnCreated()
    {
        base.OnCreated();
        SetMoveAgainEnabled(false);
    }

    public void SetOwner(int team)
    {
        owner = team;
        blueOwnerIndicator.Switch(team == 0);
        redOwnerIndicator.Switch(team == 1);
    }

    public override void OnClick() => CampaignBase.instance.OnLevelClicked(this);
    public override void OnRightClick() => CampaignBase.instance.OnLevelRightClicked(this);

    public override void OnStartHover()
    {
        base.OnStartHover();
        CampaignBase.instance.OnLevelStartHover(this);
    }

    public override void OnEndHover()
    {
        base.OnEndHover();
        CampaignBase.instance.OnLevelEndHover(this);
    }

    public override void OnHoverStay() => CampaignBase.instance.OnLevelHoverStay(this);

    public void AddConnection(LevelClickable to, LevelClickableConnection via) => connections.Add((via, to));
    public IEnumerable<LevelClickable> GetConnectedLevels() => connections.Select(connection => connection.To);
    public LevelClickableConnection? GetConnectionTo(LevelClickable other) => connections.Find(connection => connection.To == other).Via;
    public bool HasConnectionTo(LevelClickable other) => GetConnectionTo(other) is not null;

    public bool AddSoldier(SoldierMiniature soldier)
    {
        if (!HasEmptySoldierSlot())
            return false;
        soldiers.Add(soldier);
        return true;
    }

    public void RemoveSoldier(SoldierMiniature soldier)
    {
        soldiers.Remove(soldier);
        ReorderSoldiers();
    }

    public Transform GetSoldierMiniatureRoot(SoldierMiniature soldier) =>
        soldierRootTransforms.Length > 0 ? soldierRootTransforms[soldiers.IndexOf(soldier) % soldierRootTransforms.Length] : Transform;

    /// <summary>Closes the gaps between the battalions that are left.</summary>
    private void ReorderSoldiers()
    {
        foreach (var soldier in soldiers)
            if (GetSoldierMiniatureRoot(soldier) is var spot && spot != soldier.rootTransform)
                soldier.TransitionToRootTransform(spot, useArcTransition: false);
    }
    public bool HasEmptySoldierSlot() => soldiers.Count < ConquestCampaign.MAX_SOLDIERS_PER_LEVEL;
    public bool HasAnySoldiers() => soldiers.Count > 0;
    public int UntappedSoldierCount() => soldiers.Count(soldier => !soldier.isTapped);
    public bool HasAnyUntappedSoldiers() => UntappedSoldierCount() > 0;
    public List<SoldierMiniature> GetUntappedSoldiers(int count) => [.. soldiers.Where(soldier => !soldier.isTapped).Take(count)];

    /// <summary>Picks up the last battalion that can still march.</summary>
    public SoldierMiniature? PickUpSoldier()
    {
        var soldier = soldiers.FindLast(soldier => !soldier.isPickedUp && !soldier.isTapped);
        if (soldier)
            soldier!.PickUp();
        return soldier;
    }

    public SoldierMiniature? SetDownSoldier()
    {
        var soldier = soldiers.FindLast(soldier => soldier.isPickedUp);
        if (soldier)
            soldier!.SetDown();
        return soldier;
    }

    public bool HasAnyPickedUpSoldiers() => soldiers.Exists(soldier => soldier.isPickedUp);

    public bool HasRecruitment() => recruitsPerTurn > 0;
    public bool HasAnyResourceProduction() => production.Length > 0;
    public bool IsProducing(ResourceType type) => production.Any(yield => yield.type == type);
    public int GetProductionAmount(ResourceType type) => production.Where(yield => yield.type == type).Sum(yield => yield.amount);

    public bool CanRecruit() => remainingRecruits >= 1 && HasEmptySoldierSlot()
        && ConquestCampaign.instance.GetBattalionCountOfTeam(owner) < ConquestCampaign.instance.maxBattalions;

    public void Recruit()
    {
        remainingRecruits--;
        ConquestCampaign.instance.InstantiateSoldierMiniature(this, owner, playAnimation: true);
    }

    public void SetMoveAgainEnabled(bool enabled)
    {
        moveAgain = enabled;
        moveAgainIndicatorActive.Switch(enabled);
        moveAgainIndicatorInactive.Switch(isMoveAgainTile && !enabled);
    }

    public void OnNewTurn(int team)
    {
        foreach (var soldier in soldiers)
            if (soldier.team == team)
                soldier.PlayWakeUpAnimation();
        if (owner == team && isMoveAgainTile)
            SetMoveAgainEnabled(true);
        remainingRecruits = owner == team ? recruitsPerTurn : 0;
    }
}
