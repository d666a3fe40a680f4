namespace Game;

/// <summary>Hides trees between a film's camera and what it shows, as long as this object exists.</summary>
public sealed class FilmClearing : Component
{
    private const int MOST_THINGS = 256;

    /// <summary>Centre and half size of the box in which trees are hidden, measured from this object.</summary>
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
