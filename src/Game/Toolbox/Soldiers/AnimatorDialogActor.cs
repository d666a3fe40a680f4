namespace Game;

/// <summary>Lets a whole figure speak in a conversation. Its animator has a trigger for each pose that the text asks for.</summary>
[ForAuthors("Soldiers")]
public sealed class AnimatorDialogActor : BaseDialogActor
{
    public Animator? animator;
    public Eyes? eyes;
    public Mouth? mouth;

    protected override void OnCreated()
    {
        if (eyes)
            eyes.ForceOpenEye();
    }

    public override void TriggerPose(string name)
    {
        base.TriggerPose(name);
        if (animator)
            animator.SetTrigger(name);
    }

    public override void Blink()
    {
        if (eyes)
            eyes.Blink();
    }

    public override void NextTalkFrame()
    {
        if (mouth)
            mouth.RandomPhoneme();
    }

    public override void SetMouthIdleFrame()
    {
        if (mouth)
            mouth.Idle();
    }
}
