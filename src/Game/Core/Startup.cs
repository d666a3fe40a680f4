namespace Game;

/// <summary>How every program that plays the game begins: the player's, the Director, the benches.</summary>
public static class Startup
{
    /// <summary>What the player started the game with, for <see cref="GameManager"/>.</summary>
    public static IReadOnlyList<string> Arguments { get; private set; } = [];

    /// <summary>Has the largest files read on other threads, while the window still opens: so a player waits half a second less.</summary>
    public static void ReadAhead()
    {
        Task.Run(static () =>
        {
            foreach (var model in (ReadOnlySpan<string>)["models/soldier-moves", "models/kick-leg-blue", "models/soldier-blue", "models/soldier-red"])
                Content.Load<Model>(model);
        });
        Task.Run(static () => Content.Load<Sprite>("textures/screens/menu"));
    }

    /// <summary>While the player is still in the menu, all code of a battle becomes ready to run.</summary>
    public static Task CompileAhead() => CodeAhead.Compile(typeof(Startup).Assembly, typeof(Loop).Assembly, typeof(Jitter2.World).Assembly);

    /// <summary>Makes what lives as long as the game. Scenes come later, and find all of it.</summary>
    public static void MakeServices(params string[] arguments)
    {
        Arguments = arguments;
        CollisionLayers.Set();
        Canvas.LeastWindow = new Vector2(1280, 720);
        GameManager.LoadMixers();
        ServicesDesk.OpenIfWanted();
        foreach (var services in new[] { "prefabs/services", "prefabs/_Managers" })
            (Content.Load<Template>(services) ?? throw new InvalidDataException($"The game cannot start without {services}.xml")).Make();
    }

    /// <summary>Starts as a player does: from the first scene.</summary>
    public static void Launch(params string[] arguments)
    {
        MakeServices(arguments);
        // The edition for a phone maker's store asks its own question first.
        if ((arguments.Contains("-store") ? Scenes.Load("StoreConsent") : Scenes.Load(0)) is null)
            throw new ContentException("The first scene is missing: see scenes/scenes.xml");
    }

    [ResetsStatics]
    private static void Reset() => Arguments = [];
}
