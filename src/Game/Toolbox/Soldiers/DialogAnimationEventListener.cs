namespace Game;

/// <summary>Lets a film go on with a conversation at the right moment: its animations call <c>AdvanceDialog</c>.</summary>
[ForAuthors("Soldiers")]
public sealed class DialogAnimationEventListener : Component
{
    [AnimationEvent]
    public void AdvanceDialog()
    {
        if (DialogCanvas.instance)
            DialogCanvas.instance.QueueAnimationAdvanceEvent();
    }
}
