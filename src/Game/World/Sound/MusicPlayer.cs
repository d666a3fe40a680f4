namespace Game;

/// <summary>The players of music, and of the short calls that go with events. They stand in the order of prefabs/music.xml.</summary>
public enum MusicPlayer { Menu, Danger, Kill, Thrown, Lost, Captured, Seat, Back, Death, Streak }
