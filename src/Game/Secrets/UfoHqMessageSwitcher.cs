namespace Game;

/// <summary>Something in a level that is another thing once the player has felled what flew there.</summary>
public sealed class UfoHqMessageSwitcher : Component
{
    public SceneObject? preTrigger, postTrigger;

    protected override void OnStarted()
    {
        if (preTrigger)
            preTrigger.SetActive(!GameManager.triggeredUfo);
        if (postTrigger)
            postTrigger.SetActive(GameManager.triggeredUfo);
    }
}
