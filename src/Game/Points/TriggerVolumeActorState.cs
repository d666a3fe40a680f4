namespace Game;

/// <summary>Records which soldiers are inside a volume, and how many of each team.</summary>
public struct TriggerVolumeActorState
{
    public const int TOTAL_ACTORS_SUPPORTED = 256, TYPE_BITS = 64;

    public ulong s0, s1, s2, s3;
    public int team0Actors, team1Actors;

    public void ClearTeamCounters() => team0Actors = team1Actors = 0;

    public readonly bool GetActorIsInside(int actorIndex)
    {
        var word = (actorIndex / TYPE_BITS) switch { 0 => s0, 1 => s1, 2 => s2, 3 => s3, _ => 0ul };
        return (word >> actorIndex % TYPE_BITS & 1) != 0;
    }

    /// <summary>Records whether a soldier is inside, and updates the number for his team.</summary>
    /// <returns>Whether the soldier has just entered or left.</returns>
    public bool UpdateActorFlag(int actorIndex, bool isInside, bool isTeam0)
    {
        if (isInside && isTeam0)
            team0Actors++;
        else if (isInside)
            team1Actors++;
        if (GetActorIsInside(actorIndex) == isInside)
            return false;
        var bit = 1ul << actorIndex % TYPE_BITS;
        switch (actorIndex / TYPE_BITS)
        {
            case 0: s0 ^= bit; break;
            case 1: s1 ^= bit; break;
            case 2: s2 ^= bit; break;
            default: s3 ^= bit; break;
        }
        return true;
    }
}
