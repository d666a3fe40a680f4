namespace Game;

/// <summary>The kinds of landscape that can be generated.</summary>
public enum Landform { Coast, Valley, Islands, Desert, Highlands }
