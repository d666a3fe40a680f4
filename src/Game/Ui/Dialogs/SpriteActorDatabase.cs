namespace Game;

/// <summary>
/// A set of talking portraits. It has poses by name, each with mouths, eyelids and a voice. A name that is missing here is looked up in the game's
/// own sets; if none has it, the first portrait is used.
/// </summary>
public sealed class SpriteActorDatabase : Component
{
    /// <summary>The height, in pixels, of a picture that fills the whole frame of the portrait.</summary>
    public int sourceTextureMaxHeight = 2048;
    /// <summary>All poses. The first is used when a pose is not found.</summary>
    public Pose[] poses = [];
    [State] public bool isRuntimeDatabaseInitialized;

    /// <summary>A face with one expression, and the parts that move while it speaks.</summary>
    [SharedRecord]
    public sealed class Pose
    {
        public string name = "", defaultDisplayName = "???";
        /// <summary>Whether the first mouth is the closed one, which is not used in the middle of a word.</summary>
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

        /// <summary>Picks a mouth for the next moment of speech, never the same one twice in a row if there are enough.</summary>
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

    /// <summary>Something drawn over a face, such as glasses or a scar.</summary>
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
