namespace Game;

/// <summary>
/// Opens the scene of a content pack when the game is started for it, so that the pack's author can try a level or a mode without the menu.
/// </summary>
public sealed class PackScene : Component
{
    /// <summary>The start option; the pack's file or folder follows it.</summary>
    private const string OPTION = "-testscene ";
    private const string LEVEL = "Trial";
    private static Template? wanted;
    private static ContentPack? pack;
    private static int toldMistakes;

    /// <summary>Whether the game was started for a pack's scene, and no other battle has been started since.</summary>
    internal static bool IsOpen => wanted is not null && GameManager.instance.lastMapEntry is null;

    /// <summary>The pack that the start option names; null when the game was not started for a scene.</summary>
    internal static string? PackIn(string[] arguments) => Array.Find(arguments, static argument => argument.StartsWith(OPTION, StringComparison.Ordinal))?[OPTION.Length..];

    /// <summary>Reads the pack's scene. Throws when it cannot be read, because there is nothing else to show.</summary>
    internal static void Read(string path)
    {
        pack = ContentPack.Open(path);
        wanted = Content.Load<Template>(pack.Prefix + "scene") ?? throw new InvalidDataException($"{pack.Folder} has no scene.xml that can be read: {string.Join("; ", pack.Mistakes)}");
        pack.ReadAll();
    }

    /// <summary>Opens the scene: at the start, and again when the battle is over.</summary>
    internal static void Begin() => Scenes.Load(LEVEL);

    protected override void OnCreated()
    {
        var scene = wanted!.Make(Object);
        if (scene.GetInChildren<SceneConstructor>() is { IsAlive: true } constructor)
            HoldUntilBuilt(scene, constructor);
        if (!GameManager.instance)
        {
            // The scene has no game mode tester, and nobody else is there who could tell its author.
            Content.Load<Template>("prefabs/_Managers")!.Make();
            ScriptConsole.instance.LogError("scene.xml needs a <GameModeTester/>, and a <TsGameMode/> on the object whose script is the mode");
            ScriptConsole.instance.Show();
        }
        foreach (var mistake in pack!.Mistakes.Skip(toldMistakes))
            ScriptConsole.instance.LogError(mistake);
        toldMistakes = pack.Mistakes.Count;
    }

    /// <summary>
    /// Lets the things of the scene start together with those of its map: many ask for ground, water or points when they start.
    /// </summary>
    private static void HoldUntilBuilt(SceneObject scene, SceneConstructor constructor)
    {
        var things = scene.Transform.Children.Select(static child => child.Object).Where(thing => thing.ActiveSelf && !constructor.Transform.IsBelow(thing.Transform)).ToList();
        things.ForEach(static thing => thing.SetActive(false));
        foreach (var link in things.SelectMany(static thing => thing.GetAllInChildren<GraphModifier>(includeInactive: true)))
            link.Register();        // the map's ways are joined with it when they are read
        constructor.builtEvent += () => things.ForEach(static thing => thing.SetActive(true));
    }

    [ResetsStatics]
    private static void Reset() => (wanted, pack, toldMistakes) = (null, null, 0);
}
