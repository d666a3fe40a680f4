namespace Game;

/// <summary>Lets the Director switch mutators on for the next match, without going through the menu.</summary>
internal static class DirectedMutators
{
    /// <summary>"mutate quick-feet factor=2": switches a mutator on for the next match, with these settings.</summary>
    /// <param name="name">Name of the mutator's template, with hyphens for blanks: quick-feet.</param>
    /// <param name="settings">Settings with their values, as in "factor=2".</param>
    [Directed("mutate")]
    private static IEnumerator<float> Switch(string name, params string[] settings)
    {
        if (!GameManager.instance)
            Startup.MakeServices();
        yield return 0;
        var mutator = ModManager.instance.loadedMutators.Find(known => known.mutatorPrefab is { IsAlive: true } template && template.Name.Replace(' ', '-').Equals(name, StringComparison.OrdinalIgnoreCase))
            ?? throw new ArgumentException($"there is no mutator {name}");
        mutator.isEnabled = true;
        foreach (var setting in settings)
        {
            var (id, value) = (setting[..setting.IndexOf('=')], setting[(setting.IndexOf('=') + 1)..]);
            mutator.configuration.GetAllFields().First(field => field.id == id).DeserializeValue(value);
        }
    }
}
