namespace Game;

/// <summary>Starts the game around the scripted mode in a scene that was opened by itself, without the menu.</summary>
public sealed class GameModeTester : Component
{
    /// <summary>Kept for old scenes, without effect.</summary>
    public SceneObject? manager;
    public Text? text;

    protected override void OnCreated()
    {
        if (!GameManager.instance && Scenes.Find<TsGameMode>() is { IsAlive: true } mark)
            MakeGame(mark.Object);
    }

    private static void MakeGame(SceneObject script)
    {
        // Nothing in the container comes to life before all is set.
        var container = new SceneObject(nameof(GameModeTester));
        container.SetActive(false);
        script.Transform.SetParent(container.Transform);
        script.Add<ScriptedGameMode>();
        GameManager.LoadMixers();
        var game = Content.Load<Template>("prefabs/_Managers")!.Make(container).Get<GameManager>()!;
        game.gameModeParameters = new GameModeParameters { gameModePrefab = script, balance = 0.5f, actorCount = 10, hasExplicitActorCount = true };
        game.editorTestGameModePrefab = script;
        game.hasNonDefaultGameModeParameters = true;
        game.Transform.SetParent(null);
    }
}
