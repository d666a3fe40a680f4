using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Reads models, their animations and textures on other threads before they are needed. It finds them by following the paths in the text of
/// templates, since only the main thread can create objects. If a file is needed while it is being read, the game waits only for that file.
/// </summary>
public static partial class ReadAhead
{
    private static readonly ConcurrentDictionary<string, Task> known = new();
    private static volatile bool isStopping;

    /// <summary>Whether all files have been read.</summary>
    public static bool IsDone => known.Values.All(task => task.IsCompleted);

    /// <summary>Starts to read files on other threads.</summary>
    /// <param name="paths">
    /// Paths of models, animators and textures. For the path of a template, all models and animators that it names are read.
    /// </param>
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

    /// <summary>
    /// Forgets the files of a pack that is about to be closed. First waits until those that are being read, and the files that they refer to, are
    /// done.
    /// </summary>
    internal static void Forget(string pack)
    {
        while (known.FirstOrDefault(read => read.Key.StartsWith(pack, StringComparison.Ordinal) && !read.Value.IsCompleted).Value is { } running)
            Task.WaitAny(running);      // returns even if reading has failed
        foreach (var path in known.Keys)
            if (path.StartsWith(pack, StringComparison.Ordinal))
                known.TryRemove(path, out _);
    }

    [GeneratedRegex("(?<=\")(models|prefabs|animators)/[^\",]+(?=\")")]
    private static partial Regex PathInText();

    /// <summary>Waits until all files have been read, so that nothing is left over from one game to the next.</summary>
    [ResetsStatics(-1)]
    private static void Reset()
    {
        isStopping = true;
        Forget("");
        isStopping = false;
    }
}
