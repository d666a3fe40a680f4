namespace Game;

/// <summary>While a film runs, no tree stands between its camera and what it shows.</summary>
public sealed class FilmClearing : Component
{
    private const int MOST_THINGS = 256;

    /// <summary>Of the box that is cleared, seen from this object.</summary>
    public Vector3 center, halfSize;
    private readonly List<SceneObject> hidden = [];

    protected override void OnStarted()
    {
        var found = new Collider[MOST_THINGS];
        var count = Physics.OverlapBox(Transform.ToWorldPoint(center), halfSize, Transform.Rotation, found, Masks.Level);
        foreach (var thing in found.Take(count))
            if (Trees.Of(thing) is { IsAlive: true } tree)
            {
                tree.SetActive(false);
                hidden.Add(tree);
            }
    }

    protected override void OnDestroyed()
    {
        foreach (var tree in hidden)
            tree.Switch(true);
    }
}
