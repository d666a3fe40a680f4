namespace Game;

/// <summary>Judges this machine by its figures.</summary>
public static class QualityLevelSettings
{
    public static void CheckAutoQualitySettings() { }
}
