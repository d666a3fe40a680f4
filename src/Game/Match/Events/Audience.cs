namespace Game;

/// <summary>Who listens to the match, in the order in which they hear of it: who counts comes before who shows it.</summary>
public enum Audience { Rules, Scores, Screens, Sounds, Watchers, Scripts }
