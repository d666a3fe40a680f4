namespace Game;

/// <summary>Gives a level that is opened on its own the game's services.</summary>
public sealed class LevelTester : Component
{
    protected override void OnCreated()
    {
        if (!GameManager.instance)
            InstantiateManagers();
    }

    public void InstantiateManagers() => Startup.MakeServices();
}
