using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Reads models, their movements and textures on other threads before somebody asks for them. It finds them by following the paths in the
/// text of templates, since only the main thread may make objects. Whoever asks meanwhile waits for no more than the one file.
/// </summary>
public static partial class ReadAhead
{
    private static readonly ConcurrentDictionary<string, Task> known = new();
    private static volatile bool isStopping;

    /// <summary>Nothing is being read any more.</summary>
    public static bool IsDone => known.Values.All(task => task.IsCompleted);

    /// <param name="paths">Models, animators, textures, or templates and all models and animators that they name.</param>
    public static void Begin(params IEnumerable<string> paths)
    {
        foreach (var path in paths)
            if (new Task(() => Read(path)) is var reading && known.TryAdd(path, reading))
                reading.Start(TaskScheduler.Default);
    }

    private static void Read(string path)
    {
        if (isStopping)
            return;
        var pack = path[..(path.IndexOf(':') + 1)];
        if (path.AsSpan(pack.Length).StartsWith("models/"))
            Content.Load<Model>(path);
        else if (path.AsSpan(pack.Length).StartsWith("animators/"))
            Content.Load<AnimatorController>(path);
        else if (path.AsSpan(pack.Length).StartsWith("textures/"))
            Content.Load<Texture>(path);
        else if (Content.Find<Template>(path) is { } file)
        {
            var owner = Content.OwnerOf<Template>(path);
            Begin(PathInText().Matches(File.ReadAllText(file)).Select(match => owner + match.Value));
        }
    }

    /// <summary>A pack is about to go. What is being read from it is finished first, with all that it leads to.</summary>
    internal static void Forget(string pack)
    {
        while (known.FirstOrDefault(read => read.Key.StartsWith(pack, StringComparison.Ordinal) && !read.Value.IsCompleted).Value is { } running)
            Task.WaitAny(running);      // also when it fails
        foreach (var path in known.Keys)
            if (path.StartsWith(pack, StringComparison.Ordinal))
                known.TryRemove(path, out _);
    }

    [GeneratedRegex("(?<=\")(models|prefabs|animators)/[^\",]+(?=\")")]
    private static partial Regex PathInText();

    /// <summary>Nothing of one game may reach the next.</summary>
    [ResetsStatics(-1)]
    private static void Reset()
    {
        isStopping = true;
        Forget("");
        isStopping = false;
    }
}
