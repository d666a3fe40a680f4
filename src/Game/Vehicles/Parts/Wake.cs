namespace Game;

/// <summary>
/// Keeps a boat's foam on the surface of the water, however the hull moves. If the foam began higher, it would cover low decks and hide swimmers.
/// </summary>
public sealed class Wake : Component
{
    private ParticleSystem? foam;
    /// <summary>The place on the hull, below the water line, above which the foam lies.</summary>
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
