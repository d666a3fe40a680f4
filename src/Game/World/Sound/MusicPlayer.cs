namespace Game;

/// <summary>The game's music players, some of which play short tunes for events, in the order of prefabs/music.xml.</summary>
public enum MusicPlayer { Menu, Danger, Kill, Thrown, Lost, Captured, Seat, Back, Death, Streak }
