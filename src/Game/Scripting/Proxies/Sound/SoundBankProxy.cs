namespace Game;

/// <summary>Several takes of one sound.</summary>
[Proxy("SoundBank")]
public static class SoundBankProxy
{
    extension(SoundBank self)
    {
        public AudioSource? audioSource { get => self.audioSource; set => self.audioSource = value; }
        public AudioClip[] clips { get => self.clips; set => self.clips = value; }
        /// <summary>What it does by itself before its first frame: finds its source and how loud that is.</summary>
        public void Start() => self.Start();
        public bool IsPlaying() => self.IsPlaying();
        public void PlayRandom() => self.PlayRandom();
        public void PlaySoundBank(int index) => self.PlaySoundBank(index);
        public void SetVolume(float volume) => self.SetVolume(volume);
    }

    [Constructor] public static SoundBank New() => new();
}
