namespace Game;

/// <summary>A place from which sounds come.</summary>
[Proxy("AudioSource")]
public static class AudioSourceProxy
{
    private const int SAMPLES_SHOWN = 64;
    private const string SCHEDULED_END = "scheduled end";

    extension(AudioSource self)
    {
        public AudioClip? clip { get => self.Clip; set => self.Clip = value; }
        public bool loop { get => self.Loop; set => self.Loop = value; }
        public bool mute { get => self.Mute; set => self.Mute = value; }
        public bool playOnAwake { get => self.PlayOnAwake; set => self.PlayOnAwake = value; }
        public float volume { get => self.Volume; set => self.Volume = value; }
        /// <summary>Speed of the sound: 2 is twice as fast and an octave higher.</summary>
        public float pitch { get => self.Pitch; set => self.Pitch = value; }
        /// <summary>How far the clip has come, in seconds. It can be set while the clip plays.</summary>
        public float time { get => self.Time; set => self.Time = value; }
        public int timeSamples { get => self.TimeSamples; set => self.TimeSamples = value; }
        /// <summary>How much the object's place counts: at 0 the sound is the same everywhere, at 1 it comes from there.</summary>
        public float spatialBlend { get => self.SpatialBlend; set => self.SpatialBlend = value; }
        public float minDistance { get => self.MinDistance; set => self.MinDistance = value; }
        public float maxDistance { get => self.MaxDistance; set => self.MaxDistance = value; }
        /// <summary>Side from which the sound comes: −1 is left, 1 is right.</summary>
        public float panStereo { get => self.PanStereo; set => self.PanStereo = value; }
        /// <summary>How important the sound is when there are too many to play at once: 0 is the most important.</summary>
        public int priority { get => self.Priority; set => self.Priority = value; }
        public bool ignoreListenerPause { get => self.IgnoreListenerPause; set => self.IgnoreListenerPause = value; }
        public bool ignoreListenerVolume { get => self.IgnoreListenerVolume; set => self.IgnoreListenerVolume = value; }
        public bool isPlaying => self.IsPlaying;

        /// <summary>Starts the sound after a delay, counted in samples of 44,100 a second.</summary>
        public void Play(float delay = 0) => self.Play(delay / 44100);
        /// <summary>Starts the sound after a delay in seconds.</summary>
        public void PlayDelayed(float delay) => self.Play(delay);
        /// <summary>Starts the sound when the game's clock shows this time, in seconds.</summary>
        public void PlayScheduled(float time) => self.Play(MathF.Max(time - Clock.Time, 0));
        public void SetScheduledStartTime(float time) => self.PlayScheduled(time);
        public void SetScheduledEndTime(float time)
        {
            self.Cancel(SCHEDULED_END);     // a later end replaces an earlier one
            self.Schedule(SCHEDULED_END, self.Stop, MathF.Max(time - Clock.Time, 0));
        }
        /// <summary>Plays a sound in addition to what is playing.</summary>
        public void PlayOneShot(AudioClip? clip, float volumeScale = 1) => self.PlayOneShot(clip, volumeScale);
        public void Pause() => self.Pause();
        public void UnPause() => self.UnPause();
        public void Stop() => self.Stop();
        public void SetOutputAudioMixer(AudioMixer mixer) => GameManager.SetOutputAudioMixer(self, mixer);

        /// <summary>The last 64 samples that were heard.</summary>
        public float[] GetOutputData(int channel)
        {
            var samples = new float[SAMPLES_SHOWN];
            self.GetOutputData(samples);
            return samples;
        }
        public float[] GetOutputData(float[] samples, int channel)
        {
            self.GetOutputData(samples);
            return samples;
        }
        /// <summary>How loud each of 64 frequencies is in what was heard last, the lowest first.</summary>
        public float[] GetSpectrumData(int channel)
        {
            var heard = new float[SAMPLES_SHOWN * 2];
            self.GetOutputData(heard);
            var strengths = new float[SAMPLES_SHOWN];
            for (var pitch = 0; pitch < SAMPLES_SHOWN; pitch++)
            {
                var sum = Vector2.Zero;
                for (var i = 0; i < heard.Length; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * pitch * i / heard.Length);
                    sum += heard[i] * new Vector2(cos, sin);
                }
                strengths[pitch] = sum.Length() / heard.Length;
            }
            return strengths;
        }

        // Scripts may set these, but this mixer has no use for them.
        public bool bypassEffects { get => self.Kept(false); set => self.Keep(value); }
        public bool bypassListenerEffects { get => self.Kept(false); set => self.Keep(value); }
        public bool bypassReverbZones { get => self.Kept(false); set => self.Keep(value); }
        public bool spatialize { get => self.Kept(false); set => self.Keep(value); }
        public bool spatializePostEffects { get => self.Kept(false); set => self.Keep(value); }
        public float dopplerLevel { get => self.Kept(1f); set => self.Keep(value); }
        public float reverbZoneMix { get => self.Kept(1f); set => self.Keep(value); }
        public float spread { get => self.Kept(0f); set => self.Keep(value); }
        public bool isVirtual => false;
        public (bool, float) GetSpatializerFloat(int index, float? value = null) => (false, 0);
        public bool SetSpatializerFloat(int index, float value) => false;
    }

    [Constructor] public static AudioSource New() => new();
    public static void PlayClipAtPoint(AudioClip? clip, Vector3 position, float volume = 1)
    {
        if (clip is not null)
            AudioSource.PlayAt(clip, position, volume);
    }
}
