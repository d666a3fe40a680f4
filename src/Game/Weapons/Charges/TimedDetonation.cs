namespace Game;

/// <summary>Sets off the charge on the same object after some time.</summary>
[ForAuthors("Weapons")]
public sealed class TimedDetonation : Component
{
    /// <summary>Seconds from the throw to the explosion.</summary>
    public float delay = 30;
    private TimedAction timerAction;

    protected override void OnStarted()
    {
        timerAction = new TimedAction(delay);
        timerAction.Start();
    }

    protected override void OnFrame()
    {
        if (!timerAction.TrueDone())
            return;
        if (Get<RemoteDetonatedProjectile>() is { IsAlive: true } target)
            target.Detonate();
        Destroy();
    }

    /// <summary>Removes the timer when its charge is returned to the pool.</summary>
    protected override void OnDisabled() => Destroy();
}
