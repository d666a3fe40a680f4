namespace Engine;

/// <summary>
/// A template that is read only when somebody asks for it. Fields of this type name templates that only battles need, so that the first
/// screen doesn't wait for them. <see cref="ReadNext"/> reads them while there is time.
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

    /// <summary>The paths of all late templates that have not been read yet.</summary>
    public static IEnumerable<string> Unread => unread.Select(late => late.path);

    /// <summary>The object that copies are made of. Null, after one line in the log, when the file is broken.</summary>
    public SceneObject? Root => root || path.Length == 0 ? root : root = Content.Load<Template>(path)?.Root;

    /// <summary>
    /// Reads the next template that is still unread; false when there is none. If it names late templates itself, these are read last.
    /// </summary>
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
