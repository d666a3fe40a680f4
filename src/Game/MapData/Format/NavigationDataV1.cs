/*
 * Stores navigation graphs and cover points as compressed Base64 text and loads them back.
 * ReadAhead can start the decoding on another thread; CopyTo then collects that result through
 * NavigationText.Take, or decodes on the spot if nothing was started. Failures in decoding or
 * loading surface as a MapDescriptorException subtype for the part concerned.
 */
namespace Game;

/// <summary>The map's navigation graphs. An empty text means that none were saved.</summary>
public sealed class AstarDataV1
{
    public string data = "";
    private Task<byte[]>? decoding;

    public AstarDataV1() { }

    public AstarDataV1(NavWorld world) => data = UtilsIO.Base64Encode(world.Save(nodes: true, editorSettings: false));

    internal bool IsEmpty => data.Length == 0;

    /// <summary>
    /// The task reads the text when it runs, so data must be set before this call and stay
    /// unchanged until CopyTo.
    /// </summary>
    internal void ReadAhead() => decoding = Task.Run(() => NavigationText.Decode(data));

    public void CopyTo(NavWorld target)
    {
        if (IsEmpty)
            return;
        try
        {
            target.Load(NavigationText.Take(ref decoding, data));
        }
        catch (Exception failure)
        {
            throw new MapDescriptorException.InvalidPathfinding("Unable to decompress or deserialize AstarPath data from descriptor.", failure);
        }
    }
}

/// <summary>The places where soldiers find cover. Even an empty list is saved as some text.</summary>
public sealed class CoverPointsDataV1
{
    public string data = "";
    private Task<byte[]>? decoding;

    public CoverPointsDataV1() { }

    public CoverPointsDataV1(CoverPointList.Entry[] points)
    {
        using var list = new MemoryStream();
        CoverPointList.Serialize(points, list);
        // GetBuffer returns the whole backing array, which can be longer than what was written, so
        // it is cut to Length.
        data = UtilsIO.Base64Encode(list.GetBuffer().AsSpan(0, (int)list.Length));
    }

    internal void ReadAhead() => decoding = Task.Run(() => NavigationText.Decode(data));

    public void CopyTo(PathfindingManager target)
    {
        try
        {
            using var stream = new MemoryStream(NavigationText.Take(ref decoding, data));
            target.LoadCustomCoverPoints(stream);
        }
        catch (Exception failure)
        {
            throw new MapDescriptorException.InvalidCoverPoints("Unable to decompress or deserialize cover points from descriptor.", failure);
        }
    }
}

internal static class NavigationText
{
    public static byte[] Decode(string data) =>
        UtilsIO.Base64Decode(data) is { Length: > 0 } bytes ? bytes : throw new InvalidDataException("No bytes found in Base64 encoded data string.");

    /// <summary>Decodes a text into bytes, or waits for the other thread that has begun to do so.</summary>
    public static byte[] Take(ref Task<byte[]>? decoding, string data)
    {
        // GetResult rethrows the task's own exception, not an AggregateException, so callers wrap
        // the same failure on both paths.
        var bytes = decoding is null ? Decode(data) : decoding.GetAwaiter().GetResult();
        // Releases the task with its bytes; a later call decodes the text again.
        decoding = null;
        return bytes;
    }
}
