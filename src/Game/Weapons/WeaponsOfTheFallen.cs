namespace Game;

/// <summary>
/// What was seen in the hands of fallen bots waits here for the next who come with such weapons: a battle makes hundreds of them in a minute,
/// and most of the garbage of its frames was theirs.
/// </summary>
public sealed class WeaponsOfTheFallen : Component
{
    private static WeaponsOfTheFallen? instance;
    private readonly Dictionary<Weapon, Stack<SceneObject>> kept = [];      // by the template

    public static void Keep(Weapon template, SceneObject seen)
    {
        if (!instance)
        {
            instance = new SceneObject("Weapons of the fallen").Add<WeaponsOfTheFallen>();
            instance.Object.SetActive(false);
        }
        seen.Transform.SetParent(instance.Transform, keepPlace: false);
        if (!instance.kept.TryGetValue(template, out var same))
            instance.kept[template] = same = new();
        same.Push(seen);
    }

    public static SceneObject? Take(Weapon template) =>
        instance && instance.kept.TryGetValue(template, out var same) && same.TryPop(out var seen) ? seen : null;

    protected override void OnDestroyed() => instance = null;

    [ResetsStatics]
    private static void Reset() => instance = null;
}
