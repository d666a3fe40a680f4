namespace Game;

/// <summary>
/// The groups of listeners to the events of a match, in the order in which they are called: the rules and the scores are updated before
/// screens and sounds react.
/// </summary>
public enum Audience { Rules, Scores, Screens, Sounds, Watchers, Scripts }
