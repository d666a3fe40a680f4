namespace Game;

/// <summary>The kinds of land that can be generated.</summary>
public enum Landform { Coast, Valley, Islands, Desert, Highlands }
