namespace Game;

/// <summary>What a coroutine of a script yields to sleep for a while.</summary>
public sealed class WWaitForSeconds(float seconds)
{
    public float seconds = seconds;
}
