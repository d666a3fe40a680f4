namespace Game;

[Proxy("AudioClip")]
public static class AudioClipProxy
{
    /// <summary>In seconds.</summary>
    extension(AudioClip self) { public float length => self.Length; }
}
