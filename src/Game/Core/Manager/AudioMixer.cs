namespace Game;

/// <summary>What a sound belongs to, which decides how the player hears it.</summary>
public enum AudioMixer { Master, Ingame, Important, FirstPerson, PlayerVehicle, PlayerVehicleInterior, World, Music, MusicSting }
