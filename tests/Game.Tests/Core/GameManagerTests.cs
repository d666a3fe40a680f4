namespace Game.Tests;

public sealed class GameManagerTests : FreshGame
{
    public static GameManager Make() => new SceneObject("_Managers").Add<GameManager>();

    [Fact]
    public void A_player_comes_from_the_first_scene_to_the_menu()
    {
        Startup.FindContent();
        Startup.Launch();
        Play(1);
        Assert.True(GameManager.IsInMainMenu());
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_match_starts_from_the_command_line_and_again()
    {
        Startup.FindContent();
        Startup.Launch("-unknown x", "-map Sence_TPY");
        Play(1);
        Assert.Equal("Sence_TPY", Scenes.Active.Name);
        Assert.True(GameManager.instance.ingame && GameManager.IsIngame());
        Assert.Equal(3, ActorManager.instance.spawnPoints.Length);
        var firstMode = GameModeBase.instance;
        Assert.IsType<TestMode>(firstMode);

        GameManager.RestartLevel();
        Play(1);
        Assert.Equal("Sence_TPY", Scenes.Active.Name);
        Assert.True(GameManager.instance.ingame);
        Assert.False(firstMode!.IsAlive);
        GameManager.ReturnToMenu();
        Play(0.1f);
        Assert.False(GameManager.instance.ingame || GameManager.IsIngame());
        Assert.Empty(Errors);
    }

    private IEnumerable<string> Errors => logged.Where(line => line.StartsWith("Error"));
}
