/*
 * Converts a capture point between the editor's object, the map file and the playable level. The
 * constructor captures a MeoCapturePoint together with its spawn points. Neither CopyTo handles
 * spawnPoints, so the caller has to place those itself. Enum values are kept as text.
 */
namespace Game;

/// <summary>A capture point with the places where its soldiers appear.</summary>
public sealed class CapturePointDataV1
{
    public PositionRotationDataV1 transform = new();
    public string name = "", shortName = "";
    public string owner = MapFormat.Text(SpawnPoint.Team.Neutral);
    /// <summary>
    /// These values hold for fields that a file leaves out: without captureRate, a point gets a
    /// rate of 1.
    /// </summary>
    public float protectRange = 15, captureRange = 10, captureCeiling = 20, captureFloor = 5, captureRate = 1;
    public List<SpawnPointDataV1> spawnPoints = [];

    public CapturePointDataV1() { }

    public CapturePointDataV1(MeoCapturePoint source)
    {
        (transform, name, shortName, owner) = (new(source.Transform), source.Name, source.shortName, MapFormat.Text(source.owner));
        (protectRange, captureRange, captureRate) = (source.protectRange, source.captureRange, source.captureRate);
        (captureFloor, captureCeiling) = (source.captureFloor, source.captureCeiling);
        spawnPoints = [.. source.GetSpawnPoints().Select(place => new SpawnPointDataV1(place))];
    }

    public void CopyTo(CapturePoint target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        // Takes the exact name or a number; "neutral" in lower case throws a FormatException.
        target.defaultOwner = MapFormat.Parse<SpawnPoint.Team>(owner);
        // A point named "Harbour" with an empty short name shows "Harbour" for both.
        target.shortName = shortName.Length > 0 ? shortName : name;
        (target.protectRange, target.captureRange, target.captureRate) = (protectRange, captureRange, captureRate);
        (target.captureFloor, target.captureCeiling) = (captureFloor, captureCeiling);
    }

    /// <summary>
    /// Keeps an empty shortName empty, unlike the overload for the level, so that saving again does
    /// not write the full name into the file.
    /// </summary>
    public void CopyTo(MeoCapturePoint target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        (target.shortName, target.owner) = (shortName, MapFormat.Parse<SpawnPoint.Team>(owner));
        (target.protectRange, target.captureRange, target.captureRate) = (protectRange, captureRange, captureRate);
        (target.captureFloor, target.captureCeiling) = (captureFloor, captureCeiling);
    }
}

/// <summary>A place where soldiers appear: at all times, or only while its capture point is fought over.</summary>
public sealed class SpawnPointDataV1
{
    /// <summary>
    /// Supplies only the default text below. Captured and loaded values go through
    /// MeoSpawnPoint.SpawnType, so a name changed in one enum must change in the other.
    /// </summary>
    public enum Type { Normal, Contested }

    public string name = "";
    public string type = MapFormat.Text(Type.Normal);
    public PositionRotationDataV1 transform = new();

    public SpawnPointDataV1() { }

    public SpawnPointDataV1(MeoSpawnPoint source) => (name, type, transform) = (source.Name, MapFormat.Text(source.spawnType), new(source.Transform));

    public void CopyTo(MeoSpawnPoint target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        target.spawnType = MapFormat.Parse<MeoSpawnPoint.SpawnType>(type);
    }
}
