namespace Game;

[Proxy("AudioClip")]
public static class AudioClipProxy
{
    /// <summary>Length of the sound in seconds.</summary>
    extension(AudioClip self) { public float length => self.Length; }
}
