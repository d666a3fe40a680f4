namespace Game;

/// <summary>Lets a film go on with the conversation: its clips call <see cref="AdvanceDialog"/>.</summary>
public sealed class DialogAnimationEventListener : Component
{
    [AnimationEvent]
    public void AdvanceDialog()
    {
        if (DialogCanvas.instance)
            DialogCanvas.instance.QueueAnimationAdvanceEvent();
    }
}
