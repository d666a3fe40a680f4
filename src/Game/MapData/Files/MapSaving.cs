namespace Game;

/// <summary>Writes the map that is open in the editor, while the editor goes on.</summary>
public sealed class MapSaving(MapDescriptorSettings settings)
{
    /// <summary>Why there is no file; null when all went well.</summary>
    public Exception? Failure { get; private set; }

    public IEnumerable<Wait> Steps(string filePath)
    {
        var constructor = new DescriptorConstructorV1(settings);
        using var steps = constructor.Collect().GetEnumerator();
        while (MoveOn(steps))
            yield return Wait.Frame;
        if (Failure is not null)
            yield break;
        var writing = Task.Run(() => MapDescriptor.Save(filePath, constructor.Pack()));
        yield return Wait.Work(writing);
        Failure = writing.Exception?.InnerException;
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
