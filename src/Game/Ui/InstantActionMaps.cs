namespace Game;

/// <summary>The menu page that sets up a match.</summary>
public sealed partial class InstantActionMaps : Component
{
    /// <summary>A map that can be chosen.</summary>
    public sealed class MapEntry
    {
        public string name = "Map";
        /// <summary>The scene, or the full path of a map file.</summary>
        public string sceneName = "map";
        public bool isCustomMap, nightVersion, isZombieMode, isDifficultZombieMode;
        public bool hasLoadedMetaData = true;
        public int suggestedBots = 50, respawnTime = 10;
        public float balance = 0.5f;
        public SceneConstructor.Mode mapEditorMode = SceneConstructor.Mode.Play;
    }
}
