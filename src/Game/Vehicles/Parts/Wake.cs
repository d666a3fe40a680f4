namespace Game;

/// <summary>
/// Keeps a boat's foam on the surface of the water, however the hull moves. If it began higher, it would cover low decks and hide swimmers.
/// </summary>
public sealed class Wake : Component
{
    private ParticleSystem? foam;
    /// <summary>A point on the hull, below the water line. The foam is shown on the water above it.</summary>
    private Vector3 place;

    protected override void OnCreated() => (foam, place) = (Get<ParticleSystem>(), Transform.LocalPosition);

    protected override void OnFrame()
    {
        var below = Transform.Parent!.ToWorldPoint(place);
        foam!.Emits = WaterLevel.IsInWater(below);
        if (foam.Emits)
            Transform.SetPlace(below with { Y = WaterLevel.SurfaceAt(below) }, Quaternion.Identity);
    }
}
