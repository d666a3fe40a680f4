namespace Game;

/// <summary>
/// Would choose the quality settings for this machine, but does nothing: <see cref="GPUPerformanceTest"/> measures the machine instead.
/// </summary>
public static class QualityLevelSettings
{
    public static void CheckAutoQualitySettings() { }
}
