namespace Game;

public partial class Vehicle
{
    /// <summary>The engine of a vehicle: its power, which comes and goes with the driver, and its sound, which follows what he does.</summary>
    public sealed class Engine
    {
        /// <summary>Whether the engine changes pitch and volume of the vehicle's main sound.</summary>
        public bool controlAudio = true;
        /// <summary>How quickly power, pitch and throttle change: 2 takes half a second from 0 to 1.</summary>
        public float powerGainSpeed = 1, pitchGainSpeed = 1, throttleGainSpeed = 2;
        /// <summary>A sound that is added to the main one and gets louder with the throttle.</summary>
        public AudioSource? throttleAudioSource;
        /// <summary>The source that plays single sounds, such as that of a change of gears.</summary>
        public AudioSource? extraAudioSource;
        /// <summary>The sounds of changing to the forward gear and to the reverse gear, and of starting the engine.</summary>
        public AudioClip? shiftForwardClip, shiftReverseClip, ignitionClip;

        /// <summary>Whether the engine is switched on.</summary>
        [State] public bool enabled;
        /// <summary>The engine's power, from 0 to 1.</summary>
        [State] public float power;
        [State] public float targetPitch = 1, targetThrottle;
        [State] public float pitch, throttle;

        private AudioSource? audio;
        private WindZone? windZone;
        private int baseAudioPriority = 128;
        private float baseVolume, basePitch, baseThrottleVolume, baseThrottlePitch, baseWind, baseWindTurbulence;

        public void SetAudioSource(AudioSource? source)
        {
            audio = source;
            if (audio)
                (baseVolume, basePitch, baseAudioPriority) = (audio.Volume, audio.Pitch, audio.Priority);
            if (throttleAudioSource)
                (baseThrottleVolume, baseThrottlePitch) = (throttleAudioSource.Volume, throttleAudioSource.Pitch);
        }

        public void SetWindZone(WindZone? zone)
        {
            windZone = zone;
            if (windZone)
                (baseWind, baseWindTurbulence) = (windZone.windMain, windZone.windTurbulence);
        }

        /// <summary>Sets the sound group through which the player hears the engine.</summary>
        public void SetOutput(SoundGroup? group)
        {
            if (audio)
                audio.Output = group;
            if (throttleAudioSource)
                throttleAudioSource.Output = group;
        }

        public void Update()
        {
            power = Maths.MoveTowards(power, enabled ? 1 : 0, powerGainSpeed * Clock.FrameTime);
            pitch = Maths.MoveTowards(pitch, targetPitch, pitchGainSpeed * Clock.FrameTime);
            throttle = Maths.MoveTowards(throttle, enabled ? targetThrottle : 0, throttleGainSpeed * Clock.FrameTime);
            if (controlAudio && audio)
            {
                var starts = power > 0 && !audio.Enabled;
                (audio.Pitch, audio.Volume, audio.Enabled) = (basePitch * pitch * power, baseVolume * power, power > 0);
                if (starts && audio.Clip is { } clip)
                    audio.Time = Dice.Show.Range(0f, clip.Length);      // the sounds of several engines must not run in step, or they would add up
            }
            if (windZone)
                (windZone.windMain, windZone.windTurbulence) = (baseWind * power, baseWindTurbulence * power);
            if (throttleAudioSource)
                (throttleAudioSource.Volume, throttleAudioSource.Pitch) =
                    (baseThrottleVolume * throttle, baseThrottlePitch * (throttle < 0 ? 0.5f : 0.5f + 0.5f * MathF.Min(throttle, 1)));
        }

        public void Reset()
        {
            if (controlAudio && audio)
                (audio.Pitch, audio.Volume, audio.Enabled) = (0, 0, false);
            if (windZone)
                windZone.windMain = 0;
            // Otherwise the throttle's sound would go on after the vehicle was destroyed.
            if (throttleAudioSource)
                throttleAudioSource.Volume = 0;
            pitch = power = throttle = 0;
        }

        /// <summary>Gives the engine of the player's own vehicle priority over all other sounds.</summary>
        public void PrioritizeAudioSource() => SetPriorities(HIGH_AUDIO_PRIORITY, HIGH_AUDIO_PRIORITY, HIGH_AUDIO_PRIORITY);

        public void ResetAudioSourcePriority() => SetPriorities(baseAudioPriority, baseAudioPriority + 1, baseAudioPriority + 2);

        public void PlayIgnitionSound() => PlayOnce(ignitionClip);
        public void PlayShiftForward() => PlayOnce(shiftForwardClip);
        public void PlayShiftReverse() => PlayOnce(shiftReverseClip);

        private void PlayOnce(AudioClip? clip)
        {
            if (extraAudioSource)
                extraAudioSource.PlayOneShot(clip);
        }

        private void SetPriorities(int main, int throttle, int extra)
        {
            if (audio)
                audio.Priority = main;
            if (throttleAudioSource)
                throttleAudioSource.Priority = throttle;
            if (extraAudioSource)
                extraAudioSource.Priority = extra;
        }
    }
}
