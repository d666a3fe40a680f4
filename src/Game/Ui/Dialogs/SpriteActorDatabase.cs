namespace Game;

/// <summary>
/// Faces that talk: poses by name, each with its mouths, eyelids and voice. What a caller's own databases lack is looked up in those that
/// the game brings, and a name that none of them knows gets the first face there is.
/// </summary>
public sealed class SpriteActorDatabase : Component
{
    /// <summary>Height in pixels of a picture that fills the portrait's frame.</summary>
    public int sourceTextureMaxHeight = 2048;
    /// <summary>All poses. The first one stands in for any that is not found.</summary>
    public Pose[] poses = [];
    [State] public bool isRuntimeDatabaseInitialized;

    /// <summary>A face with one expression, and what moves in it while it speaks.</summary>
    [SharedRecord]
    public sealed class Pose
    {
        public string name = "", defaultDisplayName = "???";
        /// <summary>Whether the first mouth is the closed one, which is never seen in the middle of a word.</summary>
        public bool firstTalkFrameIsIdle;
        public Sprite? baseSprite;
        public Sprite[] talkOverlaySprites = [], blinkOverlaySprites = [];
        public PoseOverlay[] overlays = [];
        public AudioClip? blipSound;
        [State] public int lastTalkFrameIndex = -1;
        [State] public SpriteActorDatabase? sourceDatabase;
        [State] public int lowercaseNameHash;

        public bool HasTalkFrames() => talkOverlaySprites.Length > 0;
        public bool HasBlinkFrames() => blinkOverlaySprites.Length > 0;

        /// <summary>A mouth for the next moment of a word, never the same twice running where there are enough.</summary>
        public Sprite? GetRandomTalkFrame()
        {
            var count = talkOverlaySprites.Length;
            if (count < 2)
                return count == 0 ? null : talkOverlaySprites[0];
            var first = firstTalkFrameIsIdle ? 1 : 0;
            var frame = Dice.Show.Range(first, count);
            if (frame == lastTalkFrameIndex)
                frame = Math.Max((frame + 1) % count, first);
            lastTalkFrameIndex = frame;
            return talkOverlaySprites[frame];
        }
    }

    /// <summary>Something laid over a face: glasses, a scar.</summary>
    public sealed class PoseOverlay
    {
        public string name = "";
        public Sprite? sprite;
    }

    public void InitializeRuntimeData()
    {
        if (isRuntimeDatabaseInitialized)
            return;
        isRuntimeDatabaseInitialized = true;
        foreach (var pose in poses)
            (pose.sourceDatabase, pose.lowercaseNameHash) = (this, HashOf(pose.name));
    }

    public Pose? GetPose(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return null;
        var hash = HashOf(name);
        return Array.Find(poses, pose => pose.lowercaseNameHash == hash);
    }

    public Pose? DefaultPose() => poses.FirstOrDefault();

    public static Pose? GetSpritePose(string name) => GetSpritePoseFromDefaultDatabase(name);
    public static Pose? GetSpritePoseFromDefaultDatabase(string name) => GetSpritePoseFromDatabase(Defaults, name);

    public static Pose? GetSpritePoseFromDatabase(SpriteActorDatabase[]? databases, string name) =>
        GetSpritePoseFromDatabasesNoFallback(databases, name) ?? GetSpritePoseFromDatabasesNoFallback(Defaults, name) ?? GetDefaultSpriteFromDatabase(databases);

    public static Pose? GetSpritePoseFromDatabasesNoFallback(SpriteActorDatabase[]? databases, string name)
    {
        foreach (var database in databases ?? [])
            if (database.GetPose(name) is { } pose)
                return pose;
        return null;
    }

    public static Pose? GetDefaultSpriteFromDatabase(SpriteActorDatabase[]? databases) =>
        (databases is { Length: > 0 } ? databases : Defaults).Select(database => database.DefaultPose()).FirstOrDefault();

    internal static SpriteActorDatabase[] Defaults => GameManager.instance ? GameManager.instance.defaultSpriteActorDatabases : [];

    private static int HashOf(string name) => Maths.HashOf(name.ToLowerInvariant());
}
