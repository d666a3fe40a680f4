namespace Game;

/// <summary>A march of the computer opponent: battalions from one or more places go to a neighbouring one.</summary>
public sealed class ConquestMove(LevelClickable destination)
{
    public readonly record struct Source(LevelClickable level, int count);

    private readonly List<Source> sources = [];

    public readonly LevelClickable destination = destination;

    public void AddSource(LevelClickable level, int count)
    {
        var known = sources.FindIndex(source => source.level == level);
        if (known < 0)
            sources.Add(new Source(level, count));
        else
            sources[known] = new Source(level, sources[known].count + count);
    }

    public List<Source> GetSources() => sources;

    public override string ToString() => $"From {string.Concat(sources.Select(source => $"{source.level.displayName}({source.count}), "))}to {destination.displayName}";
}
