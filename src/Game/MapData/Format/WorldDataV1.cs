namespace Game;

/// <summary>The height of the water on a map. In files from before this record was introduced, its version is 0.</summary>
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
