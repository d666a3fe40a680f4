namespace Game;

/// <summary>Shows one object of a level until the player has shot down the flying saucer, and another one from then on.</summary>
public sealed class UfoHqMessageSwitcher : Component
{
    public SceneObject? preTrigger, postTrigger;

    protected override void OnStarted()
    {
        preTrigger.Switch(!GameManager.triggeredUfo);
        postTrigger.Switch(GameManager.triggeredUfo);
    }
}
