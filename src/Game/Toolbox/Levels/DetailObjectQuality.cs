namespace Game;

/// <summary>Remembers how much small growth the author gave the land that it lies on. Nothing asks it yet: the options thin out all land alike.</summary>
[ForAuthors("Levels")]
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

    protected override void OnDestroyed()
    {
        if (instance == this)
            instance = null;
    }
}
