namespace Game;

/// <summary>The players of music, and of the jingles that go with events, in the order of prefabs/music.xml.</summary>
public enum MusicPlayer { Menu, Danger, Kill, Thrown, Lost, Captured, Seat, Back, Death, Streak }
