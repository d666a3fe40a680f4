namespace Game;

public sealed partial class LevelColorGrading
{
    /// <summary>The colours of all moods, in the order of <see cref="Preset"/>.</summary>
    public static readonly GradingData[] PRESETS =
    [
        new() { brightness = -3, contrast = 10 },
        new() { saturation = 30, brightness = 1, contrast = 8, bloomIntensity = 1.1f, bloomThreshold = 0.8f },
        new() { temperature = -3, saturation = -20, brightness = -10, contrast = 10, bloomIntensity = 1.5f },
        new() { temperature = -5, saturation = -30, brightness = -40, contrast = 20, bloomIntensity = 2 },
        new() { temperature = 10, saturation = 10, brightness = -15, contrast = 25, bloomIntensity = 1.1f, bloomThreshold = 0.8f },
        new() { temperature = 40, tint = 15, saturation = -15, brightness = -15, contrast = 40, bloomIntensity = 1.3f, bloomThreshold = 0.8f },
        new() { temperature = -10, saturation = -5, contrast = 10 },
        new() { temperature = -20, tint = 6, saturation = -15, brightness = -7, contrast = 30 },
        new() { temperature = -15, tint = 30, hueShift = 10, saturation = 10, brightness = -10, contrast = 10, bloomIntensity = 1.3f, bloomThreshold = 0.8f, nightSaturationReductionMultiplier = 0.1f },
        new() { hueShift = 80, saturation = 50, contrast = 15, bloomIntensity = 2, bloomThreshold = 0.8f, nightSaturationReductionMultiplier = 0.1f },
    ];

    /// <summary>The colours of one mood. All values except the two for the glow go from −100 to 100.</summary>
    public sealed class GradingData
    {
        public float temperature, tint, hueShift, saturation, brightness, contrast;
        public float bloomIntensity = 1, bloomThreshold = 0.9f;
        /// <summary>How much of the usual loss of colour at night this mood suffers: 0 none, 1 all of it.</summary>
        public float nightSaturationReductionMultiplier = 1;
    }
}
