namespace Game;

/// <summary>
/// The game's music players, in the order of prefabs/music.xml. All but <see cref="Menu"/> play short pieces for events: <see cref="Thrown"/>
/// for a grenade, <see cref="Lost"/> and <see cref="Captured"/> for points, <see cref="Seat"/> when the player gets into a vehicle, and
/// <see cref="Back"/> when he comes back to life.
/// </summary>
public enum MusicPlayer { Menu, Danger, Kill, Thrown, Lost, Captured, Seat, Back, Death, Streak }
