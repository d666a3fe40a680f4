namespace Game;

/// <summary>Removes its object after a while.</summary>
[ForAuthors("Levels")]
public sealed class AutoDestroy : Component
{
    /// <summary>Seconds until the object is removed.</summary>
    public float duration = 10;

    protected override void OnStarted() => Schedule(nameof(Cleanup), Cleanup, duration);

    public void Cleanup() => Object.Destroy();
}
