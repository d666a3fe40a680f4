namespace Game;

/// <summary>Keeps a boat's foam level on the water, however the hull rides: born higher, it would flood a low deck and hide swimmers.</summary>
public sealed class Wake : Component
{
    private ParticleSystem? foam;
    /// <summary>Below the water line of the hull.</summary>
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
