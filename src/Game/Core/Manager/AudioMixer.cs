namespace Game;

/// <summary>The groups of the sound mixer. The group of a sound decides how the player hears it.</summary>
public enum AudioMixer { Master, Ingame, Important, FirstPerson, PlayerVehicle, PlayerVehicleInterior, World, Music, MusicSting }
