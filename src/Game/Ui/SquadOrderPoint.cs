namespace Game;

/// <summary>A thing in the level that the player can send his squad to.</summary>
public sealed class SquadOrderPoint : Component
{
    public enum ObjectiveType { Attack, Defend, Enter, Exit, Commandeer, Custom }

    public ObjectiveType type;
    /// <summary>Instead of the usual order.</summary>
    [State] public Action? OnIssue;
}
