namespace Game;

/// <summary>A time of day in the campaign, such as morning. It decides whether battles are fought by day or by night.</summary>
public sealed class ConquestTurnPhase
{
    public string name = "", nameCn = "";
    public bool nightTime;
}
