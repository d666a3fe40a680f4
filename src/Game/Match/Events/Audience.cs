namespace Game;

/// <summary>Who listens to the match, in the order in which they hear of it.</summary>
public enum Audience { Screens, Sounds, Watchers, Tasks, Campaign, Scripts }
