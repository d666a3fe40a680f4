namespace Engine;

/// <summary>What a routine waits for before its next step.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, RealSeconds, Step, EndOfFrame, Routine, Until }

    internal readonly Kind For;
    internal readonly float Time;
    internal readonly object? Other;

    private Wait(Kind kind, float time = 0, object? other = null) => (For, Time, Other) = (kind, time, other);

    public static Wait Frame => default;
    public static Wait Step => new(Kind.Step);
    public static Wait EndOfFrame => new(Kind.EndOfFrame);
    /// <summary>Waits for some seconds of game time, which stands still in a pause.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);
    public static Wait Routine(Routine routine) => new(Kind.Routine, 0, routine);
    /// <summary>Waits until the condition is true; it is tested once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Until, 0, condition);

    /// <summary>Waits until another thread has finished some work.</summary>
    public static Wait Work(Task work) => Until(() =>
    {
        if (Clock.IsRepeatable)
            Task.WaitAny(work);
        return work.IsCompleted;
    });
}
