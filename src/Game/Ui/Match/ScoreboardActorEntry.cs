namespace Game;

/// <summary>One soldier's row of the scoreboard.</summary>
public sealed class ScoreboardActorEntry : Component
{
    public void AddKill() { }
    public void AddDeath() { }
    public void AddVehicle() { }
    public void AddFlag() { }
}
