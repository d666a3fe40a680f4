namespace Game;

/// <summary>Brings what a battle needs into a level that was opened by itself, without the menu.</summary>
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
