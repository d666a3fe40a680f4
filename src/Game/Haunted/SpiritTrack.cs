namespace Game;

/// <summary>
/// A trail of small lights that shows itself only a little way ahead of the player and leads him to something: a scroll as a rule. On the
/// far ridge, for who has all scrolls, it has several legs, and each goes on from what waited at the end of the last.
/// </summary>
public sealed partial class SpiritTrack : Component
{
    public const int MAX_NODE_COUNT = 3;
    public const float MIN_NODE_DISTANCE = 60, REVEAL_TRACK_DISTANCE = 6;
    /// <summary>The level whose ridge the artifact lies on, by its number in the list of scenes.</summary>
    public const int ARTIFACT_LEVEL = 7;
    private const float SETUP_DELAY = 0.1f, PREFAB_RAY_START = 5, PREFAB_RAY_LENGTH = 25;

    public static readonly Vector3 ARTIFACT_LOCATION = new(992.7f, 318.66f, 974.73f);
    public static SpiritTrack? instance;

    public Material? crumbMaterial;
    /// <summary>What lies at the end: the first for who lacks the first scroll, and so on.</summary>
    public SceneObject[] prefabs = [];
    /// <summary>What waits at the ends of the legs that lead to the artifact.</summary>
    public SceneObject[] sequencePrefabs = [];
    /// <summary>Wanders far off, here and there.</summary>
    public SceneObject? roamer;
    /// <summary>Hovers over the last light that is seen, to be found from afar.</summary>
    public Transform? wisp;

    [State] public Track[] tracks = [];
    [State] public int encounterIndex, generatedTracks;

    public static bool[] GetScrolls() => [.. Enumerable.Range(1, HalloweenScripture.COUNT).Select(number => Preferences.Has(HalloweenScripture.KeyOf(number)))];
    public static bool HasAllScrolls() => GetScrolls().All(isCollected => isCollected);

    /// <summary>Goes on to the next leg: what waited at the end of the last is done with.</summary>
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
