namespace Game;

/// <summary>
/// A trail of small lights that appears only a little way ahead of the player and leads him to something, usually a scroll. In one level, for
/// whoever has all scrolls, it has several legs and ends at the artifact; each leg begins where the last one ended.
/// </summary>
public sealed partial class SpiritTrack : Component
{
    public const int MAX_NODE_COUNT = 3;
    public const float MIN_NODE_DISTANCE = 60, REVEAL_TRACK_DISTANCE = 6;
    /// <summary>The level where the artifact lies on a ridge, by its number in the list of scenes.</summary>
    public const int ARTIFACT_LEVEL = 7;
    private const float SETUP_DELAY = 0.1f, PREFAB_RAY_START = 5, PREFAB_RAY_LENGTH = 25;

    public static readonly Vector3 ARTIFACT_LOCATION = new(992.7f, 318.66f, 974.73f);
    public static SpiritTrack? instance;

    public Material? crumbMaterial;
    /// <summary>The templates of all scrolls. One of them lies at the end of the trail.</summary>
    public SceneObject[] prefabs = [];
    /// <summary>What waits at the end of each leg on the way to the artifact.</summary>
    public SceneObject[] sequencePrefabs = [];
    /// <summary>A ghost that wanders about in the distance; there are several of them.</summary>
    public SceneObject? roamer;
    /// <summary>A wisp that hovers over the last visible light, so that the player can find it from afar.</summary>
    public Transform? wisp;

    [State] public Track[] tracks = [];
    [State] public int encounterIndex, generatedTracks;

    public static bool[] GetScrolls() => [.. Enumerable.Range(1, HalloweenScripture.COUNT).Select(number => Preferences.Has(HalloweenScripture.KeyOf(number)))];
    public static bool HasAllScrolls() => GetScrolls().All(isCollected => isCollected);

    /// <summary>Shows the next leg of the trail. Called when the player has dealt with what waited at the end of the last one.</summary>
    public void NextTrack()
    {
        if (++encounterIndex < generatedTracks)
            ShowTrack();
        else if (wisp)
            wisp.Object.SetActive(false);
    }

    protected override void OnStarted()
    {
        instance = this;
        seeker = Get<PathRequester>();
        Schedule(nameof(Setup), Setup, SETUP_DELAY);
    }

    protected override void OnFrame()
    {
        if (encounterIndex >= tracks.Length || ActorManager.instance.player is not { IsAlive: true } player)
            return;
        var track = tracks[encounterIndex];
        track.Update(player.Position());
        if (wisp)
            wisp.Position = track.Head;
    }

    private void ShowTrack()
    {
        for (var i = 0; i < tracks.Length; i++)
            tracks[i].Renderer.Object.SetActive(i == encounterIndex);
    }
}
