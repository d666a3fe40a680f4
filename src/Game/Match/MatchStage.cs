namespace Game;

/// <summary>How far a match has come. It never goes back, but not every match passes all stages.</summary>
public enum MatchStage
{
    /// <summary>Nobody has won yet.</summary>
    Fighting,
    /// <summary>Somebody has won, and the battle goes on behind the victory screen, but no longer counts.</summary>
    GoesOn,
    /// <summary>Victory or defeat is announced, and the battle does not go on behind it. Those in the field still fight.</summary>
    Ending,
    /// <summary>The player looks back on the battle, and nobody fights.</summary>
    Over,
}
