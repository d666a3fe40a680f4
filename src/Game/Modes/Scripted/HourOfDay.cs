namespace Game;

/// <summary>
/// Gives a mission its own time of day: the sun shines along this object's forward axis, and sky, haze and light get colours of their own.
/// </summary>
public sealed class HourOfDay : Component
{
    public Color sunlight = Color.White;
    public float intensity = 1;
    /// <summary>The colours of sky, haze and light. If no sky is given here, that of the level stays.</summary>
    public TimeOfDay.Atmosphere air = new();

    protected override void OnCreated()
    {
        if (!TimeOfDay.instance || TimeOfDay.instance.GetSunlight() is not { IsAlive: true } sun)
            return;
        sun.Transform.Rotation = Transform.Rotation;
        (sun.Color, sun.Intensity) = (sunlight, intensity);
        air.skyboxMaterial ??= TimeOfDay.instance.editorDayAtmosphere.skyboxMaterial;
        TimeOfDay.instance.editorDayAtmosphere = air;
    }
}
