namespace Engine;

/// <summary>
/// A field that names a template, which is read when somebody first asks for it. What only battles need is named so: the first screen does
/// not wait for it, and nobody else need wait either if <see cref="ReadNext"/> is called while there is time.
/// </summary>
[Asset]
public sealed class LateTemplate
{
    private static readonly Queue<LateTemplate> unread = [];

    private readonly string path = "";
    private SceneObject? root;

    internal LateTemplate(string path)
    {
        this.path = path;
        unread.Enqueue(this);
    }

    internal LateTemplate(SceneObject? known) => root = known;

    /// <summary>Those that nobody has asked for yet.</summary>
    public static IEnumerable<string> Unread => unread.Select(late => late.path);

    /// <summary>Null after one line in the log when the file is broken.</summary>
    public SceneObject? Root => root || path.Length == 0 ? root : root = Content.Load<Template>(path)?.Root;

    /// <summary>Reads one that is left, false when none is. Templates that it names late come after all others.</summary>
    public static bool ReadNext()
    {
        if (!unread.TryDequeue(out var next))
            return false;
        _ = next.Root;
        return true;
    }

    public SceneObject Copy(SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null) => Root!.Copy(parent, position, rotation);

    public static implicit operator SceneObject?(LateTemplate? late) => late?.Root;

    [ResetsStatics]
    private static void Reset() => unread.Clear();
}
