namespace Game;

/// <summary>Several recordings of one sound, to play one of them at a time.</summary>
[Proxy("SoundBank")]
public static class SoundBankProxy
{
    extension(SoundBank self)
    {
        public AudioSource? audioSource { get => self.audioSource; set => self.audioSource = value; }
        public AudioClip[] clips { get => self.clips; set => self.clips = value; }
        /// <summary>
        /// Finds the audio source that plays the sounds, and remembers its volume. Called automatically before the first frame.
        /// </summary>
        public void Start() => self.Start();
        public bool IsPlaying() => self.IsPlaying();
        public void PlayRandom() => self.PlayRandom();
        public void PlaySoundBank(int index) => self.PlaySoundBank(index);
        public void SetVolume(float volume) => self.SetVolume(volume);
    }

    [Constructor] public static SoundBank New() => new();
}
