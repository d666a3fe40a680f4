namespace Game;

public sealed partial class InstantActionMaps
{
    /// <summary>A map in the list from which the player chooses one for a match.</summary>
    public sealed class MapEntry
    {
        /// <summary>The map's name, looked up in the language tables when it is shown.</summary>
        public string name = "Map";
        /// <summary>The scene, or the full path of a map file.</summary>
        public string sceneName = "map";
        public bool isCustomMap, nightVersion, isZombieMode, isDifficultZombieMode;
        public bool hasLoadedMetaData = true;
        public Sprite? image;
        /// <summary>The mission that is played there in place of a mode, always on the blue side.</summary>
        public SceneObject? mission;
        public int suggestedBots = 50, respawnTime = 10;
        public float balance = 0.5f;
        public SceneConstructor.Mode mapEditorMode = SceneConstructor.Mode.Play;
    }
}
