namespace Game;

/// <summary>Makes a coroutine that yields it pause for some seconds.</summary>
[Proxy("WaitForSeconds")]
public static class WWaitForSecondsProxy
{
    extension(WWaitForSeconds self) { public float seconds { get => self.seconds; set => self.seconds = value; } }

    [Constructor] public static WWaitForSeconds New(float seconds) => new(seconds);
}
