/*
 * Links a slider to the Y position of the map's water object, which itself holds the value.
 */
namespace Game;

/// <summary>Sets how high the water stands.</summary>
public sealed class WorldUI : LiveSettingsUI
{
    public SliderWithInput? waterLevel;

    /// <summary>
    /// Looked up afresh at each use, so the terrain instance and its biome container must exist by
    /// then.
    /// </summary>
    private static Transform Water => MapEditorTerrain.instance!.biomeContainer!.GetWaterObject().Transform;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        waterLevel!.SetRange(-100, 1000, 100);
    }

    protected override void LoadValues() => waterLevel!.SetValue(Water.Position.Y);
    protected override void ApplyValues() => Water.Position = new Vector3(0, waterLevel!.GetValue(), 0);
}
