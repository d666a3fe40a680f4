namespace Game;

/// <summary>Counts what a soldier has achieved in this match.</summary>
public struct Score
{
    public int kills, deaths, flags, vehicles;

    /// <summary>The number by which soldiers are ranked; deaths are not subtracted.</summary>
    public readonly int Sum => kills + flags + vehicles;
}
