namespace Game;

/// <summary>Starts a game with the scripted mode of a scene that was opened by itself, without the menu.</summary>
[ForAuthors("Trials")]
public sealed class GameModeTester : Component
{
    /// <summary>Has no effect, and is kept for old scenes.</summary>
    public SceneObject? manager;
    public Text? text;

    protected override void OnCreated()
    {
        if (GameManager.instance && !PackScene.IsOpen || Scenes.Find<TsGameMode>() is not { IsAlive: true, Object: var script })
            return;
        // The container is inactive, so that nothing in it comes to life before everything is set.
        var container = new SceneObject(nameof(GameModeTester));
        container.SetActive(false);
        script.Transform.SetParent(container.Transform);
        script.Add<ScriptedGameMode>();
        var game = GameManager.instance ? GameManager.instance : MakeGame(container);
        game.gameModeParameters = new GameModeParameters { gameModePrefab = script, balance = 0.5f, actorCount = 10, hasExplicitActorCount = true };
        game.editorTestGameModePrefab = script;
        game.hasNonDefaultGameModeParameters = true;
        game.Transform.SetParent(null);
    }

    private static GameManager MakeGame(SceneObject container)
    {
        GameManager.LoadMixers();
        return Content.Load<Template>("prefabs/_Managers")!.Make(container).Get<GameManager>()!;
    }
}
