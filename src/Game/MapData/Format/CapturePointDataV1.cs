namespace Game;

/// <summary>A capture point with the places where its soldiers appear.</summary>
public sealed class CapturePointDataV1
{
    public PositionRotationDataV1 transform = new();
    public string name = "", shortName = "";
    public string owner = MapFormat.Text(SpawnPoint.Team.Neutral);
    public float protectRange = 15, captureRange = 10, captureCeiling = 20, captureFloor = 5, captureRate = 1;
    public List<SpawnPointDataV1> spawnPoints = [];

    public void CopyTo(CapturePoint target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        target.defaultOwner = MapFormat.Parse<SpawnPoint.Team>(owner);
        target.shortName = shortName;
        (target.protectRange, target.captureRange, target.captureRate) = (protectRange, captureRange, captureRate);
        (target.captureFloor, target.captureCeiling) = (captureFloor, captureCeiling);
    }
}

/// <summary>A place where soldiers appear: usually, or only while their point is fought over.</summary>
public sealed class SpawnPointDataV1
{
    public enum Type { Normal, Contested }

    public string name = "";
    public string type = MapFormat.Text(Type.Normal);
    public PositionRotationDataV1 transform = new();
}
