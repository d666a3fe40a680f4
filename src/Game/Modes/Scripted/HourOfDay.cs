namespace Game;

/// <summary>Gives a mission its own hour: the sun shines along this object, and the air has other colours than the level's day.</summary>
public sealed class HourOfDay : Component
{
    public Color sunlight = Color.White;
    public float intensity = 1;
    /// <summary>Without a sky of its own it keeps that of the level.</summary>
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
