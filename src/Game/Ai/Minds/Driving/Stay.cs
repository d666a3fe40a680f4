namespace Game;

/// <summary>Measures for how long something has stayed in one place. Moves within the range, in metres, do not count.</summary>
internal struct Stay(float range)
{
    private Vector3 place;
    private float since;

    public void BeginAnew() => since = Clock.Time;

    public float SecondsAt(Vector3 now)
    {
        if (Vector3.Distance(now, place) > range)
            (place, since) = (now, Clock.Time);
        return Clock.Time - since;
    }
}
