/*
 * Starts a timer once, then polls it every frame and destroys the object when it is done.
 */
namespace Game;

/// <summary>Destroys its object after some seconds.</summary>
[ForAuthors("Levels")]
public sealed class Lifetime : Component
{
    public float lifetime = 1;
    private TimedAction lifetimeAction;

    protected override void OnStarted()
    {
        // The duration is read only here, so changing it later has no effect.
        lifetimeAction = new TimedAction(lifetime);
        lifetimeAction.Start();
    }

    protected override void OnFrame()
    {
        if (lifetimeAction.TrueDone())
            Object.Destroy();
    }
}
