namespace Game;

/// <summary>
/// Base of planes and helicopters. It measures the altitude; while the aircraft is in the air, vehicles on the ground need not go around
/// it.
/// </summary>
public abstract class Aircraft : Vehicle
{
    private const float AIRBORNE_ALTITUDE = 3;
    private const float ALTIMETER_RANGE = 1000;

    /// <summary>How many times higher than usual bots fly this aircraft.</summary>
    public float flightAltitudeMultiplier = 1;

    /// <summary>Metres above the ground or the water.</summary>
    [State] public float altitude;
    [State] public bool isAirborne;
    private bool wasUnderWater;

    public override bool IsAircraft() => true;
    public override bool ShouldBeAvoided() => !isAirborne && base.ShouldBeAvoided();

    protected void MeasureAltitude()
    {
        var origin = Transform.Position + Vector3.UnitY;
        altitude = MathF.Max(0, origin.Y - WaterLevel.GetHeight());
        // The bottom of a lake does not count as ground.
        if (Physics.Raycast(origin, -Vector3.UnitY, out var ground, ALTIMETER_RANGE, Masks.Level))
            altitude = MathF.Min(altitude, ground.Distance);
        isAirborne = altitude > AIRBORNE_ALTITUDE;
        MeetWater(origin);
    }

    /// <summary>Damages the aircraft when it falls into water, as a crash into the ground does.</summary>
    private void MeetWater(Vector3 middle)
    {
        var isUnderWater = WaterLevel.IsInWater(middle);
        if (isUnderWater && !wasUnderWater)
            Crash(cachedVelocity.Length(), middle);
        wasUnderWater = isUnderWater;
    }
}
