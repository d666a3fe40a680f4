namespace Game;

/// <summary>A spawn point that changes hands: whoever stands in its zone pulls the flag to his side.</summary>
public sealed class CapturePoint : SpawnPoint
{
    public string pointName = "";
    /// <summary>The zone is a cylinder: radius, depth below and height above the point.</summary>
    public float captureRange = 25, captureFloor = 5, captureCeiling = 20;
    /// <summary>Replaces the cylinder.</summary>
    public TriggerVolume? captureVolume;
    public float captureRate = 1;
    /// <summary>Its children mark the places where defenders appear while the point is fought over.</summary>
    public Transform? contestedSpawnpointContainer;
    public bool canCapture = true;

    /// <summary>0 to 1: how far the flag belongs to <see cref="pendingOwner"/>.</summary>
    public float control = 1;
    public int pendingOwner = -1;
    public bool isContested, isUnderAttackByVehicles;

    public void UpdateOwner(List<int> attackingActors, int team0Count, int team1Count) { }

    public override void SetOwner(int team, bool initialOwner)
    {
        var oldOwner = owner;
        base.SetOwner(team, initialOwner);
        pendingOwner = team;
        if (GameModeBase.instance)
            GameModeBase.instance.CapturePointChangedOwner(this, oldOwner, initialOwner);
        if (!initialOwner)
            MatchEvents.Raise("capture", ("point", shortName), ("team", team));
    }

    public override bool IsSafe() => !isContested;
    public override float GetCaptureRange() => captureRange;

    public override bool IsInsideCaptureRange(Vector3 position)
    {
        var way = position - Transform.Position;
        return way.ToGround().Length() < captureRange && way.Y >= -captureFloor && way.Y <= captureCeiling;
    }
}
