namespace Game;

/// <summary>
/// The sound of the sea. Moves the audio source on the same object to the water nearest to the listener, so that he hears in which
/// direction the coast lies.
/// </summary>
public sealed class ShoreSound : Component
{
    private const int DIRECTIONS = 12;
    private const float PAUSE = 0.5f, SPEED = 30;
    private static readonly float[] distances = [0, 6, 12, 20, 30, 45, 65, 90];
    private const float COAST = 35, EXPANSE = 160;
    /// <summary>The sound where a wide sea meets the land. On lakes and far out the water only laps, which is the source's own clip.</summary>
    public AudioClip? breakers;
    private AudioClip? ripples;
    private Vector3 goal;
    private AudioSource? source;

    protected override void OnStarted()
    {
        goal = Transform.Position;
        source = Get<AudioSource>();
        if (source)
            (source.Mute, ripples) = (true, source.Clip);         // silent until a shore is found
        Schedule(nameof(LookForSea), LookForSea, 0, PAUSE);
    }

    protected override void OnFrame() => Transform.Position = Maths.MoveTowards(Transform.Position, goal, SPEED * Clock.FrameTime);

    private void LookForSea()
    {
        if (AudioListener.Current is not { IsAlive: true } listener || Terrain.Active.Count == 0)
            return;
        var (terrain, height) = (Terrain.Active[0], WaterLevel.GetHeight());
        foreach (var distance in distances)
        {
            // Of all places at this distance, the deepest one lies straight towards the water.
            var (deepest, found) = (height, false);
            for (var i = 0; i < DIRECTIONS; i++)
            {
                var (x, z) = MathF.SinCos(i * MathF.Tau / DIRECTIONS);
                var place = listener.Transform.Position + new Vector3(x, 0, z) * distance;
                var ground = terrain.HeightAt(place);
                if (ground >= deepest)
                    continue;
                (deepest, found) = (ground, true);
                goal = place with { Y = height };
            }
            if (!found)
                continue;
            if (Vector3.Distance(Transform.Position, goal) > distances[^1])
                Transform.Position = goal;      // the listener was suddenly far away
            if (!source)
                return;
            source.Mute = false;
            var clip = Breaks(terrain, height) ? breakers : ripples;
            if (clip != source.Clip)
                source.FadeTo(clip, 3);
            return;
        }
    }

    /// <summary>Whether waves break here. For that, there must be land near by, and sea over at least two fifths of the horizon.</summary>
    private bool Breaks(Terrain terrain, float height)
    {
        var (land, sea) = (0, 0);
        for (var i = 0; i < DIRECTIONS; i++)
        {
            var (x, z) = MathF.SinCos(i * MathF.Tau / DIRECTIONS);
            var way = new Vector3(x, 0, z);
            if (terrain.HeightAt(goal + way * COAST) > height)
                land++;
            if (terrain.HeightAt(goal + way * EXPANSE) < height)
                sea++;
        }
        return breakers is not null && land > 0 && sea * 5 >= DIRECTIONS * 2;
    }
}
