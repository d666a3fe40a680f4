namespace Game.Tests;

public sealed class GameManagerTests : FreshGame
{
    public static GameManager Make() => new SceneObject("_Managers").Add<GameManager>();
}
