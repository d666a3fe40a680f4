namespace Game;

/// <summary>Where the sea stands. Files that are older than this record have a version of 0 in it.</summary>
public sealed class WorldDataV1
{
    public float waterLevel;
    public int serializedVersion;

    public WorldDataV1() { }

    public WorldDataV1(BiomeContainer source) => (waterLevel, serializedVersion) = (source.GetWaterObject().Transform.Position.Y, 1);

    public void CopyTo(BiomeContainer target)
    {
        if (serializedVersion == 0)
            return;
        target.GetWaterObject().Transform.Position = new Vector3(0, waterLevel, 0);
        Log.Info("Setting water level");
    }
}
