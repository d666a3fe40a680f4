namespace Game;

/// <summary>A setting of several steps on the options screen.</summary>
public sealed partial class OptionDropdown : Component
{
    public enum Id
    {
        Quality, TerrainQuality, VegetationDensity, VegetationDrawDistance, Difficulty, BotNames, DrawDistance, Bloom, AmbientOcclusion,
        AntiAliasing, MuzzleFlashLight,
    }

    public Id id;
}
