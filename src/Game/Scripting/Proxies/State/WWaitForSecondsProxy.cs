namespace Game;

/// <summary>Yield it from a coroutine to sleep for a while.</summary>
[Proxy("WaitForSeconds")]
public static class WWaitForSecondsProxy
{
    extension(WWaitForSeconds self) { public float seconds { get => self.seconds; set => self.seconds = value; } }

    [Constructor] public static WWaitForSeconds New(float seconds) => new(seconds);
}
