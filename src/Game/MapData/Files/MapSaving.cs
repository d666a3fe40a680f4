namespace Game;

/// <summary>
/// Writes the map that is open in the editor, while the editor goes on. A large map takes seconds, and is written to the end even if its
/// author leaves.
/// </summary>
public sealed class MapSaving(MapDescriptorSettings settings)
{
    /// <summary>The work of writing the latest file. Files are written one after the other, so each waits for the one before.</summary>
    [ProcessWide] private static Task writing = Task.CompletedTask;

    /// <summary>Why the file could not be written; null when all went well.</summary>
    public Exception? Failure { get; private set; }

    /// <summary>Waits for the files that are still being written.</summary>
    public static void Finish() => Task.WaitAny(writing);

    public IEnumerable<Wait> Steps(string filePath)
    {
        var constructor = new DescriptorConstructorV1(settings);
        using var steps = constructor.Collect().GetEnumerator();
        while (MoveOn(steps))
            yield return Wait.Frame;
        if (Failure is not null)
            yield break;
        var own = writing = writing.ContinueWith(_ => MapDescriptor.Save(filePath, constructor.Pack()), TaskScheduler.Default);
        yield return Wait.Work(own);
        Failure = own.Exception?.InnerException;
    }

    private bool MoveOn(IEnumerator<int> steps)
    {
        try
        {
            return steps.MoveNext();
        }
        catch (Exception failure)
        {
            Failure = failure;
            return false;
        }
    }
}
