namespace Game;

/// <summary>The groups of the sound mixer. A sound's group decides its volume and effects.</summary>
public enum AudioMixer { Master, Ingame, Important, FirstPerson, PlayerVehicle, PlayerVehicleInterior, World, Music, MusicSting }
