namespace Game;

/// <summary>A time of day on the map. Battles are fought in the light that it has.</summary>
public sealed class ConquestTurnPhase
{
    public string name = "", nameCn = "";
    public bool nightTime;
}
