namespace Game;

/// <summary>
/// A countdown: start it, then ask each frame whether it has run out. Keep it in a plain field: it is a struct, and a copy counts on its
/// own.
/// </summary>
public struct TimedAction(float lifetime, bool unscaledTime = false)
{
    /// <summary>Seconds that the countdown takes from its next start.</summary>
    public float lifetime = lifetime;
    public bool unscaledTime = unscaledTime;
    private float end;
    private bool lied = true;

    public void Start()
    {
        end = GetTime() + lifetime;
        lied = false;
    }

    public void StartLifetime(float newLifetime)
    {
        lifetime = newLifetime;
        Start();
    }

    public void Stop()
    {
        end = 0;
        lied = true;
    }

    public readonly float GetTime() => unscaledTime ? Clock.UnscaledTime : Clock.Time;
    public readonly float GetEnd() => end;
    /// <summary>Seconds until the end; negative once that has passed.</summary>
    public readonly float Remaining() => end - GetTime();
    public readonly float Elapsed() => lifetime - Remaining();
    /// <summary>How much of the time has passed: 0 at the start, 1 from the end on.</summary>
    public readonly float Ratio() => Math.Clamp(1 - Remaining() / lifetime, 0, 1);
    public readonly bool TrueDone() => end <= GetTime();

    /// <summary>
    /// Whether the countdown has ended, but the first query after the end still returns false. So whoever moves something along
    /// <see cref="Ratio"/> until this is true gets a last pass with the ratio at 1.
    /// </summary>
    public bool Done()
    {
        if (!TrueDone())
            return false;
        if (lied)
            return true;
        lied = true;
        return false;
    }
}
