namespace Game;

/// <summary>The kinds of listeners, in the order in which they are told of an event: those who count come before those who show the result.</summary>
public enum Audience { Rules, Scores, Screens, Sounds, Watchers, Scripts }
