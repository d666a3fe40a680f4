namespace Game;

/// <summary>A lamp on a map. The author chooses the colour, range and strength of its light.</summary>
public sealed class MeLight : Component, IPropertyChangeNotify
{
    public Color color = Color.White;
    [Range(0, 100)] public float range = 10;
    [Range(0, 100)] public float intensity = 1;

    public void OnPropertyChanged()
    {
        var light = Get<Light>();
        if (!light)
            light = Object.Add<Light>();
        (light.Type, light.Color, light.Range, light.Intensity) = (LightType.Point, color, range, intensity);
    }

    protected override void OnCreated() => OnPropertyChanged();
}
