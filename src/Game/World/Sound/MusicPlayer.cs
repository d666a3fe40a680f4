namespace Game;

/// <summary>Who plays: the music, and the short calls that go with events. In the order of prefabs/music.xml.</summary>
public enum MusicPlayer { Menu, Danger, Kill, Thrown, Lost, Captured, Seat, Back, Death, Streak }
