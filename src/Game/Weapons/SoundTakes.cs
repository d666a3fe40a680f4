namespace Game;

/// <summary>
/// The numbered recordings of one sound, which are played in changing order: "sounds/hands/bolt" stands for bolt-1, bolt-2 and so on.
/// </summary>
public sealed class SoundTakes
{
    private static readonly Dictionary<(string, string), SoundTakes> known = [];

    private readonly List<AudioClip> clips = [];
    private int last;

    private SoundTakes(string name)
    {
        if (Content.Has<AudioClip>(name))
            clips.Add(Content.Load<AudioClip>(name)!);
        // Whoever brings the first recording brings all of them: a pack's own shot is not mixed with the game's.
        var owner = Content.OwnerOf<AudioClip>(name + "-1");
        for (var i = 1; Content.Has<AudioClip>($"{name}-{i}") && Content.OwnerOf<AudioClip>($"{name}-{i}") == owner; i++)
            clips.Add(Content.Load<AudioClip>($"{name}-{i}")!);
    }

    /// <summary>Finds the recordings of a sound by its name, and keeps them for later calls.</summary>
    /// <param name="kind">Is appended to the name. It is passed separately, so that callers create no garbage by joining strings.</param>
    public static SoundTakes Of(string name, string kind = "")
    {
        if (!known.TryGetValue((name, kind), out var takes))
            known[(name, kind)] = takes = new SoundTakes(name + kind);
        return takes;
    }

    /// <summary>Forgets the sounds of a pack that has been unloaded.</summary>
    public static void Forget(ContentPack pack)
    {
        foreach (var name in known.Keys.Where(name => name.Item1.StartsWith(pack.Prefix, StringComparison.Ordinal)).ToArray())
            known.Remove(name);
    }

    /// <summary>The next recording of a shot, as heard from near or far. If there is no recording from afar, the near one is used.</summary>
    /// <param name="isBurst">Whether to take a recording of a whole burst instead of a single shot.</param>
    public static AudioClip? Next(string report, bool isFar, bool isBurst = false) =>
        (isFar ? Of(report, isBurst ? "-far-loop" : "-far").Next() : null) ?? Of(report, isBurst ? "-loop" : "").Next();

    public bool IsEmpty => clips.Count == 0;

    /// <summary>The next recording, never the same twice in a row if there are several; null if there are none.</summary>
    public AudioClip? Next()
    {
        if (clips.Count == 0)
            return null;
        last = (last + Dice.Show.Range(1, Math.Max(2, clips.Count))) % clips.Count;
        return clips[last];
    }

    [ResetsStatics]
    private static void Reset() => known.Clear();
}
