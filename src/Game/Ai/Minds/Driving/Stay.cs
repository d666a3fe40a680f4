namespace Game;

/// <summary>For how long something has been in one place, give or take so many metres.</summary>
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
