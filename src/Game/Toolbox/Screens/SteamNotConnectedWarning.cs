namespace Game;

/// <summary>Shows the object <c>target</c> while the game is not connected to a workshop for mods.</summary>
[ForAuthors("Screens")]
public sealed class SteamNotConnectedWarning : Component
{
    public SceneObject target = null!;

    protected override void OnCreated() => target.SetActive(false);
    protected override void OnFrame() => target.SetActive(!GameManager.IsConnectedToSteam());
}
