namespace Game;

/// <summary>A box on the map that paths avoid or cannot enter, as it is saved in map files.</summary>
public sealed class AvoidanceBoxDataV1
{
    /// <summary>The path cost for a penalty of 1 in the map file.</summary>
    private const float PENALTY_SCALE = 100;

    public string name = "";
    public TransformDataV1 transform = new();
    public bool applyToAllTypes;
    public string type = MapFormat.Text(PathfindingBox.Type.Infantry);
    public float penalty;
    public bool unwalkable;

    public AvoidanceBoxDataV1() { }

    public AvoidanceBoxDataV1(MeoAvoidanceBox source)
    {
        (name, transform) = (source.Name, new(source.Transform));
        (applyToAllTypes, type, penalty, unwalkable) = (source.applyToAllTypes, MapFormat.Text(source.type), source.penalty, source.unwalkable);
    }

    public void CopyTo(AvoidanceBox target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        target.applyToAllTypes = applyToAllTypes;
        target.type = MapFormat.Parse<PathfindingBox.Type>(type);
        target.penalty = (uint)Math.Clamp((double)penalty * PENALTY_SCALE, 0, uint.MaxValue);
        target.unwalkable = unwalkable;
    }

    public void CopyTo(MeoAvoidanceBox target)
    {
        target.Name = name;
        transform.CopyTo(target.Transform);
        (target.applyToAllTypes, target.type, target.penalty, target.unwalkable) = (applyToAllTypes, MapFormat.Parse<PathfindingBox.Type>(type), penalty, unwalkable);
    }
}
