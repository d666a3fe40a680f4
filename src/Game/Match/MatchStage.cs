namespace Game;

/// <summary>The stages of a match. A match never goes back to an earlier stage, but may skip some.</summary>
public enum MatchStage
{
    /// <summary>Nobody has won yet.</summary>
    Fighting,
    /// <summary>Somebody has won. The battle goes on behind the victory screen, but no longer counts.</summary>
    GoesOn,
    /// <summary>Victory or defeat is being announced, after which the battle ends. Until then soldiers still fight.</summary>
    Ending,
    /// <summary>The match has ended: the player sees its results, and nobody fights any more.</summary>
    Over,
}
