namespace Game;

/// <summary>Shows something while no workshop for mods is connected.</summary>
[ForAuthors("Screens")]
public sealed class SteamNotConnectedWarning : Component
{
    public SceneObject target = null!;

    protected override void OnCreated() => target.SetActive(false);
    protected override void OnFrame() => target.SetActive(!GameManager.IsConnectedToSteam());
}
