namespace Game;

/// <summary>Creates the services that a battle needs, if its level was opened directly and not from the menu.</summary>
[ForAuthors("Trials")]
public sealed class LevelTester : Component
{
    protected override void OnCreated()
    {
        if (!GameManager.instance)
            InstantiateManagers();
    }

    public void InstantiateManagers() => Startup.MakeServices();
}
