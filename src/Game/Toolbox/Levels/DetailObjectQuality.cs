namespace Game;

/// <summary>Remembers how much small growth the author gave a level. The options thin it out from there.</summary>
public sealed class DetailObjectQuality : Component
{
    public static DetailObjectQuality? instance;

    [State] public float maxDensity, maxDistance;
    private Terrain? terrain;

    public void ApplyQuality() { }

    protected override void OnCreated()
    {
        instance = this;
        terrain = Get<Terrain>();
        if (terrain)
            (maxDensity, maxDistance) = (terrain.DetailDensity, terrain.DetailDistance);
        ApplyQuality();
    }
}
