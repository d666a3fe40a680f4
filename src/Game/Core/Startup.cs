namespace Game;

/// <summary>The steps that start the game. Every program that plays it goes through them: the player's, the Director, the benches.</summary>
public static class Startup
{
    /// <summary>The options with which the game was started; <see cref="GameManager"/> reads them.</summary>
    public static IReadOnlyList<string> Arguments { get; private set; } = [];

    private static readonly string[] services = ["prefabs/services", "prefabs/_Managers"];
    private static Task? reading;

    /// <summary>
    /// Begins to read the largest files while the graphics driver opens the window. No other code may make objects before
    /// <see cref="MakeServices"/> is called, because templates are still being built on another thread.
    /// </summary>
    public static void ReadAhead()
    {
        reading = ReadServices();
        Engine.ReadAhead.Begin("animators/preview", "models/soldier-blue", "models/soldier-red");
        Task.Run(static () => Content.Load<Sprite>("textures/screens/menu"));
    }

    /// <summary>Compiles all code that a battle needs, while the player is still in the menu.</summary>
    public static async Task CompileAhead()
    {
        await CodeAhead.Compile(typeof(Startup).Assembly, typeof(Loop).Assembly, typeof(Jitter2.World).Assembly);
        await Task.Run(PhysicsRehearsal.Run);
    }

    /// <summary>Makes the objects that live as long as the game. Call it before the first scene is loaded, which needs them.</summary>
    public static void MakeServices(params string[] arguments)
    {
        Arguments = arguments;
        (reading ?? ReadServices()).Wait();
        ServicesDesk.OpenIfWanted();
        foreach (var path in services)
            (Content.Load<Template>(path) ?? throw new InvalidDataException($"The game cannot start without {path}.xml")).Make();
    }

    /// <summary>Starts the game as for a player: from the first scene.</summary>
    public static void Launch(params string[] arguments)
    {
        if (PackScene.PackIn(arguments) is { } pack)
        {
            // The rest of the game comes with the scene's GameModeTester.
            Arguments = arguments;
            (reading ?? ReadServices()).Wait();
            Content.Load<Template>(services[0])!.Make();
            PackScene.Read(pack);
            PackScene.Begin();
            return;
        }
        MakeServices(arguments);
        // The edition for a phone maker's store asks its own question first.
        if ((arguments.Contains("-store") ? Scenes.Load("StoreConsent") : Scenes.Load(0)) is null)
            throw new ContentException("The first scene is missing: see scenes/scenes.xml");
    }

    /// <summary>Reads the templates of all services, and the files that these refer to.</summary>
    private static Task ReadServices()
    {
        CollisionLayers.Set();
        Canvas.LeastWindow = new Vector2(1280, 720);
        GameManager.LoadMixers();
        return Task.Run(static () => Array.ForEach(services, static path => Content.Load<Template>(path)));
    }

    [ResetsStatics]
    private static void Reset() => (Arguments, reading) = ([], null);
}
