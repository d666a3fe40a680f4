namespace Game;

/// <summary>Templates of objects that are created in several parts of the game.</summary>
public sealed partial class GameManager
{
    // Templates of which each match makes its own copies.
    public LateTemplate? ingameUiPrefab, playerPrefab, playerPrefabRed, spectatorCameraPrefab, pathfindingPrefab, valueMonitorCanvasPrefab;
    public LateTemplate? configureFlagPrefab, hqCallPrefab;

    /// <summary>
    /// The colours of sky and fog on a haunted night. Everything else that such a night adds to a level is in <see cref="halloweenPrefab"/>.
    /// </summary>
    public TimeOfDay.Atmosphere halloweenAtmosphere = TimeOfDay.Atmosphere.Moonlit();
    public LateTemplate? halloweenPrefab;

    public SceneObject? defaultGameModePrefab, editorTestGameModePrefab;
    /// <summary>The template of each game mode, indexed by <see cref="GameModeType"/>.</summary>
    public SceneObject?[] officialGameModePrefabs = [];

    public SceneObject? defaultWaterSplashLargePrefab, defaultWaterSplashPrefab, bulletSplashPrefab;
    /// <summary>A level's own splashes for one match; null for the usual ones.</summary>
    public SceneObject? waterSplashLargePrefab, waterSplashPrefab;
    public ToggleableItem? defaultNightVisionGoggles;
    /// <summary>The portraits of those who speak on the radio.</summary>
    public SpriteActorDatabase[] defaultSpriteActorDatabases = [];

    public static void ShowConfigFlagsScreen() => Make(instance.configureFlagPrefab);
    public static void CreateBulletSplashEffect(Vector3 position) => Splash(instance.bulletSplashPrefab, position);

    public static void CreateSplashEffect(bool large, Vector3 position)
    {
        var ofLevel = large ? instance.waterSplashLargePrefab : instance.waterSplashPrefab;
        Splash(ofLevel ? ofLevel : large ? instance.defaultWaterSplashLargePrefab : instance.defaultWaterSplashPrefab, position);
    }

    public static void EnableNightVision()
    {
        if (instance.defaultNightVisionGoggles)
            instance.defaultNightVisionGoggles.ToggleEnable();
    }

    public static void DisableNightVision()
    {
        if (instance.defaultNightVisionGoggles)
            instance.defaultNightVisionGoggles.ToggleDisable();
    }

    public static void ToggleNightVision()
    {
        if (instance.defaultNightVisionGoggles)
            instance.defaultNightVisionGoggles.Toggle(ignoreCooldown: false);
    }

    private static void Splash(SceneObject? template, Vector3 position)
    {
        if (template)
            Impacts.Show(template, position, Vector3.UnitY);
    }

    /// <summary>Makes a copy of a template, or returns null if the game has no such template.</summary>
    private static SceneObject? Make(SceneObject? template, Vector3 position = default, Quaternion? rotation = null) =>
        template ? template.Copy(null, position, rotation ?? Quaternion.Identity) : null;
}
