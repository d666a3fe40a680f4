namespace Game;

/// <summary>Shows the dust or spray that a helicopter whirls up near the ground.</summary>
public sealed class RotorWash : GroundDust
{
    private const float TIME_BETWEEN_LOOKS = 0.2f, HIGHEST = 14, WEAKEST = 0.05f, ABOVE_GROUND = 0.2f;

    /// <summary>Bits of plants and earth that are whirled up over land, and foam over water.</summary>
    public ParticleSystem? bits, foam;
    private Helicopter? helicopter;
    private WindZone? wind;
    private float mostDust, mostFoam, height, nextLook;
    private bool isWater;

    protected override void OnCreated()
    {
        base.OnCreated();
        (helicopter, wind) = (GetInParents<Helicopter>(includeInactive: true), GetInParents<WindZone>(includeInactive: true));
        (mostDust, mostFoam) = (particles!.Rate, foam!.Rate);
    }

    protected override void OnFrame()
    {
        if (!helicopter || !wind)
            return;
        var strength = wind.windMain * (1 - helicopter.altitude / HIGHEST);
        var blows = strength > WEAKEST;
        if (blows && Clock.Time >= nextLook)
            Look(helicopter.Transform.Position + Vector3.UnitY, strength);
        particles!.Emits = blows;
        bits!.Emits = blows && !isWater;
        foam!.Emits = blows && isWater;
        // The dust lies level on the ground, however the helicopter tilts.
        if (blows)
            Transform.SetPlace(helicopter.Transform.Position with { Y = height }, Quaternion.Identity);
    }

    private void Look(Vector3 from, float strength)
    {
        nextLook = Clock.Time + TIME_BETWEEN_LOOKS;
        if (!Physics.Raycast(from, -Vector3.UnitY, out var ground, HIGHEST * 4, Masks.Level))
            return;
        isWater = WaterLevel.IsInWater(ground.Point);
        height = isWater ? WaterLevel.SurfaceAt(ground.Point) : ground.Point.Y + ABOVE_GROUND;
        foam!.Rate = mostFoam * strength;
        particles!.Rate = mostDust * strength * ComeFrom(isWater ? "water" : Impacts.NameOf(ground));
    }
}
