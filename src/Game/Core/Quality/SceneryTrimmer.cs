namespace Game;

/// <summary>
/// Removes scenery from one of the game's levels at a lower graphics quality. What matters to the battle stays: cover, houses and vehicles.
/// </summary>
public abstract class SceneryTrimmer : Component
{
    /// <summary>
    /// Sorts the things of a new level into the groups below this object, then switches off the groups that the chosen quality does without.
    /// </summary>
    public void Arrange(SceneObject level, IEnumerable<SceneObject> placed)
    {
        Transform.SetParent(level.Transform);
        var groups = new Dictionary<string, Transform>();
        foreach (var group in Object.GetAllInChildren<SceneryGroup>(includeInactive: true))
            foreach (var thing in group.things)
                groups[thing] = group.Transform;
        foreach (var thing in placed)
            if (groups.TryGetValue(thing.Name, out var group))
                thing.Transform.SetParent(group);
        var quality = Options.GetDropdown(OptionDropdown.Id.Quality);
        Log.Info($"Lv===={quality}");
        Trim(quality);
    }

    /// <summary>Whether a thing is still part of the level: neither it nor its group was switched off.</summary>
    public static bool Remains(SceneObject thing)
    {
        var around = thing.Transform.Parent!.Object;
        return thing.ActiveSelf && (around.ActiveSelf || !around.Get<SceneryGroup>());      // the level itself is not switched on yet
    }

    protected abstract void Trim(int quality);

    protected static void SwitchOff(params ReadOnlySpan<SceneObject?> groups)
    {
        foreach (var group in groups)
            group!.SetActive(false);
    }
}
