namespace Game;

/// <summary>How desirable an action is for the computer opponent, and how many battalions it needs and should use.</summary>
public record struct ConquestActionDecisionData(float score, int min = 1, int max = 3)
{
    public static ConquestActionDecisionData DontCare => new(0);

    public static ConquestActionDecisionData Join(ConquestActionDecisionData a, ConquestActionDecisionData b) =>
        (a.score > b.score ? a : b) with { score = a.score + b.score };

    public readonly bool IsValid() => max > 0;

    public void ClampMinMax()
    {
        min = Math.Clamp(min, 1, 3);
        max = Math.Clamp(max, min, 3);
    }

    public override readonly string ToString() => $"score={score}, min={min}, max={max}";
}
