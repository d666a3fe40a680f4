namespace Game;

/// <summary>
/// Has no effect in the game. It stores how much grass the terrain on the same object has, but the options thin out the grass of all terrains
/// alike.
/// </summary>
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
