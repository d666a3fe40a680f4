namespace Game;

/// <summary>A setting on the options screen that is chosen from a list.</summary>
public sealed partial class OptionDropdown : Component
{
    public enum Id
    {
        Quality, TerrainQuality, VegetationDensity, VegetationDrawDistance, Difficulty, BotNames, DrawDistance, Bloom, AmbientOcclusion,
        AntiAliasing, MuzzleFlashLight,
    }

    public Id id;
}
