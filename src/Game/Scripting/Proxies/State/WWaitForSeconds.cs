namespace Game;

/// <summary>A waiting time in seconds, which a coroutine of a script yields to sleep for that long.</summary>
public sealed class WWaitForSeconds(float seconds)
{
    public float seconds = seconds;
}
