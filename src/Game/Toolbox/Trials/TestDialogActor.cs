namespace Game;

/// <summary>Shows a painted face in its pose "Test" and lets it blink.</summary>
[ForAuthors("Trials")]
public sealed class TestDialogActor : Component
{
    public SpriteDialogActor? target;

    protected override void OnStarted()
    {
        Schedule(nameof(Pose), Pose, 1);
        Run(KeepBlinking());
    }

    private void Pose() => target!.TriggerPose("Test");

    private IEnumerator<Wait> KeepBlinking()
    {
        while (target)
        {
            target.Blink();
            yield return Wait.Seconds(Dice.Show.Range(1f, 3f));
        }
    }
}
