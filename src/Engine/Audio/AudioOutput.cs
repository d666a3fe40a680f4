namespace Engine;

/// <summary>
/// The sound device, and all sounds that are playing. The device can play only so many at once: in each frame it gets the most important
/// ones that can be heard, and the others go on silently and cost next to nothing. Without a device all sounds run silently.
/// </summary>
public static unsafe class AudioOutput
{
    private const int SlotCount = 128, VoicesInPiece = 32;
    /// <summary>
    /// Number of the device's setting for its limiter, which turns everything down for a moment when a battle gets too loud, instead of
    /// cutting off the peaks.
    /// </summary>
    private const int Limits = 0x199A;
    /// <summary>The greatest volume of a single sound. The sound library's own limit is 1, but mixers make some sounds louder.</summary>
    private const float MostGain = 8;
    private static readonly List<Voice> voices = [];
    private static readonly List<Voice> audible = [];
    private static readonly Stack<Voice> free = new();
    private static readonly Slot[] slots = new Slot[SlotCount];
    private static readonly Action<int> hearPiece = HearPiece;
    private static Transform? ears;
    private static nint device, context;
    private static int openings;

    private struct Slot
    {
        public uint Source, Filter;
        public Voice? Voice;
        public float Gain, Pitch, Treble;
    }

    public static bool IsOpen => device != 0;

    /// <summary>How many sounds run now, heard or not.</summary>
    public static int VoiceCount => voices.Count;

    /// <summary>Raised when a sound begins, for whoever keeps a record of them.</summary>
    public static event Action<AudioSource, AudioClip>? Began;

    /// <summary>Opens the player's sound device. Without one the game goes on in silence.</summary>
    public static void Open()
    {
        var settings = stackalloc int[] { Limits, 1, 0 };
        Open(static () => OpenAl.alcOpenDevice(null), settings);
    }

    /// <summary>Opens a device that writes sound into memory, from where <see cref="Render"/> fetches it.</summary>
    public static void OpenInMemory()
    {
        var format = stackalloc int[] { 0x1990, 0x1501, 0x1991, 0x1406, 0x1007, 48000, Limits, 1, 0 };  // stereo, float, 48 kHz
        Open(static () => OpenAl.alcLoopbackOpenDeviceSOFT(0), format);
    }

    /// <summary>Fetches the next piece of sound from the device in memory: left and right in turn, 48,000 pairs a second.</summary>
    public static float[] Render(float seconds)
    {
        var result = new float[(int)(seconds * 48000) * 2];
        Render(result);
        return result;
    }

    /// <summary>Fetches as much sound from the device in memory as fits into the array. Any thread may call.</summary>
    public static void Render(Span<float> into)
    {
        fixed (float* to = into)
            OpenAl.alcRenderSamplesSOFT(device, to, into.Length / 2);
    }

    public static void Close()
    {
        if (device == 0)
            return;
        OpenAl.alcMakeContextCurrent(0);
        OpenAl.alcDestroyContext(context);
        OpenAl.alcCloseDevice(device);
        device = context = 0;
        foreach (var voice in voices)
            voice.Slot = -1;
        Array.Clear(slots);
    }

    /// <summary>
    /// Works out how the listener hears each sound. Runs at the end of a frame, when everything has moved to where it will be drawn.
    /// </summary>
    private static void Hear()
    {
        SoundMixer.GlideAll();
        var listener = AudioListener.Current;
        ears = listener ? listener.Transform : null;
        Loop.Shared.Add((voices.Count + VoicesInPiece - 1) / VoicesInPiece, hearPiece, isLarge: voices.Count > VoicesInPiece);
    }

    /// <summary>Advances all sounds by one frame.</summary>
    private static void Update()
    {
        audible.Clear();
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            var voice = voices[i];
            if (!voice.Ended)
                Advance(voice);
            if (voice.Ended)
            {
                voices.RemoveAt(i);
                LetGo(voice);
            }
        }
        if (device == 0)
            return;
        DeleteBuffers();
        OpenAl.alcSuspendContext(context);      // from here on the device collects all changes and makes them at once
        ShareOutSlots();
        OpenAl.alcProcessContext(context);
    }

    internal static Voice Begin(AudioSource source, AudioClip clip, float scale, bool loops, float delay)
    {
        if (!free.TryPop(out var voice))
            voice = new Voice();
        voice.Source = source;
        voice.Clip = clip;
        voice.Scale = scale;
        voice.Loops = loops;
        voice.Time = -delay;
        voice.Paused = voice.Ended = false;
        (voice.Level, voice.Change, voice.Lag, voice.IsLeaving) = (1, 0, 0, false);
        (voice.Slot, voice.Distance, voice.Approach) = (-1, -1, 0);
        voices.Add(voice);
        Began?.Invoke(source, clip);
        return voice;
    }

    internal static void End(Voice voice)
    {
        voice.Ended = true;
        Silence(voice);
    }

    internal static void Seek(Voice voice, double time)
    {
        voice.Time = time;
        Silence(voice);
    }

    private static void Open(Func<nint> open, int* attributes)
    {
        Close();
        SDL.SDL3.SDL_setenv_unsafe("ALSOFT_LOGLEVEL", "1", overwrite: 0);       // otherwise the library would report each missing microphone
        try
        {
            device = open();
            context = device == 0 ? 0 : OpenAl.alcCreateContext(device, attributes);
        }
        catch (DllNotFoundException)
        {
            device = 0;
        }
        if (device == 0 || context == 0 || OpenAl.alcMakeContextCurrent(context) == 0)
        {
            device = 0;
            Log.Warning("No sound device answers: the game goes on in silence");
            return;
        }
        openings++;
        OpenAl.alDistanceModel(OpenAl.NoDistanceModel);
        for (var i = 0; i < SlotCount; i++)
        {
            uint source, filter;
            OpenAl.alGenSources(1, &source);
            OpenAl.alGenFilters(1, &filter);
            OpenAl.alFilteri(filter, OpenAl.FilterType, OpenAl.LowPass);
            OpenAl.alSourcei(source, OpenAl.Relative, 1);
            OpenAl.alSourcef(source, OpenAl.MaxGain, MostGain);
            slots[i] = new Slot { Source = source, Filter = filter };
        }
    }

    private static void HearPiece(int piece)
    {
        for (var i = piece * VoicesInPiece; i < Math.Min((piece + 1) * VoicesInPiece, voices.Count); i++)
            if (!voices[i].Ended)
                voices[i].Source.Hear(voices[i], ears);
    }

    private static void Advance(Voice voice)
    {
        if (voice.Paused || AudioListener.Pause && !voice.Source.IgnoreListenerPause)
        {
            Silence(voice);
            return;
        }
        voice.Time += Clock.UnscaledFrameTime * (voice.Time < 0 ? 1 : voice.Pitch);
        if (voice.IsLeaving && (voice.EndsIn -= Clock.UnscaledFrameTime) <= 0)
            voice.Change = -1 / AudioSource.RowEnd;
        voice.Level = Math.Clamp(voice.Level + voice.Change * Clock.UnscaledFrameTime, 0, 1);
        var hasFaded = voice is { Level: 0, Change: < 0 };
        if (hasFaded)
            Silence(voice);     // otherwise the device would play a loop for ever
        if (hasFaded || voice.Time >= voice.Clip.Length)
        {
            if (hasFaded || !voice.Loops || voice.Clip.Length <= 0)
            {
                voice.Source.Forget(voice);
                voice.Ended = true;
                return;
            }
            voice.Time %= voice.Clip.Length;
        }
        if (voice.Gain > 0.002f && voice.Pitch > 0)
        {
            if (voice.Time >= 0)
            {
                audible.Add(voice);
                return;
            }
            if (device != 0 && voice.Clip.Buffer?.Device != openings && voice.Clip.Reading is null)
                ReadAhead(voice.Clip, openings);
        }
        Silence(voice);
    }

    private static void ReadAhead(AudioClip clip, int device) => clip.Reading = Task.Run(() => SoundBuffer.Fill(clip, device));

    /// <summary>Makes a voice whose sound has ended ready for another sound. The device still plays the last samples of the old one.</summary>
    private static void LetGo(Voice voice)
    {
        if (voice.Slot >= 0)
            slots[voice.Slot].Voice = null;
        voice.Slot = -1;
        (voice.Source, voice.Clip) = (null!, null!);
        free.Push(voice);
    }

    private static void ShareOutSlots()
    {
        if (audible.Count > SlotCount)
        {
            audible.Sort(static (a, b) => a.Source.Priority != b.Source.Priority ? a.Source.Priority.CompareTo(b.Source.Priority) : Claim(b).CompareTo(Claim(a)));
            for (var i = SlotCount; i < audible.Count; i++)
                Silence(audible[i]);
            audible.RemoveRange(SlotCount, audible.Count - SlotCount);
        }
        foreach (var voice in audible)
        {
            if (voice.Slot < 0)
                Occupy(voice);
            else
                Tune(ref slots[voice.Slot], voice);
        }
    }

    /// <summary>
    /// How important a sound is when the device cannot play all of them. One that is already playing counts as louder than it is; otherwise two that
    /// are equally loud would cut each other off in every frame.
    /// </summary>
    private static float Claim(Voice voice) => voice.Slot >= 0 ? voice.Gain * 1.6f : voice.Gain;

    private static void Occupy(Voice voice)
    {
        var chosen = -1;
        for (var i = 0; i < SlotCount && chosen < 0; i++)
            if (slots[i].Voice is null && !IsSounding(slots[i].Source))
                chosen = i;
        for (var i = 0; i < SlotCount && chosen < 0; i++)
            if (slots[i].Voice is null)
                chosen = i;     // cuts off the last samples of a sound that has ended
        ref var slot = ref slots[chosen];
        OpenAl.alSourceStop(slot.Source);
        slot.Voice = voice;
        slot.Gain = slot.Pitch = slot.Treble = -1;
        voice.Slot = chosen;
        OpenAl.alSourcei(slot.Source, OpenAl.Buffer, (int)BufferOf(voice.Clip));
        OpenAl.alSourcei(slot.Source, OpenAl.Looping, voice.Loops ? 1 : 0);
        Tune(ref slot, voice);
        if (voice.Time > 0.05)
            OpenAl.alSourcef(slot.Source, OpenAl.SecondsOffset, (float)voice.Time);
        OpenAl.alSourcePlay(slot.Source);
    }

    private static void Tune(ref Slot slot, Voice voice)
    {
        // For the device, ahead is −z.
        OpenAl.alSource3f(slot.Source, OpenAl.Position, voice.Place.X, voice.Place.Y, -voice.Place.Z);
        OpenAl.alSourcef(slot.Source, OpenAl.Radius, voice.Spread * 2);
        if (slot.Gain != voice.Gain)
            OpenAl.alSourcef(slot.Source, OpenAl.Gain, slot.Gain = voice.Gain);
        if (slot.Pitch != voice.Pitch)
            OpenAl.alSourcef(slot.Source, OpenAl.Pitch, slot.Pitch = voice.Pitch);
        if (MathF.Abs(slot.Treble - voice.Treble) < 0.01f)
            return;
        slot.Treble = voice.Treble;
        OpenAl.alFilterf(slot.Filter, OpenAl.LowPassTreble, Math.Clamp(voice.Treble, 0, 1));
        OpenAl.alSourcei(slot.Source, OpenAl.DirectFilter, (int)slot.Filter);
    }

    private static void Silence(Voice voice)
    {
        if (voice.Slot < 0)
            return;
        OpenAl.alSourceStop(slots[voice.Slot].Source);
        slots[voice.Slot].Voice = null;
        voice.Slot = -1;
    }

    private static bool IsSounding(uint source)
    {
        int state;
        OpenAl.alGetSourcei(source, OpenAl.SourceState, &state);
        return state == OpenAl.Playing;
    }

    private static uint BufferOf(AudioClip clip)
    {
        if (clip.Buffer is { } known && known.Device == openings)
            return known.Id;
        var reading = clip.Reading;
        clip.Reading = null;
        clip.Buffer = reading?.Result is { } ahead && ahead.Device == openings ? ahead : SoundBuffer.Fill(clip, openings);
        return clip.Buffer.Id;
    }

    /// <summary>
    /// Deletes the buffers of clips that are gone. The device refuses that while a source holds the buffer, even if nothing plays there any
    /// more, so they are taken away from the sources first.
    /// </summary>
    private static void DeleteBuffers()
    {
        while (SoundBuffer.TakeDead() is { } buffer)
        {
            if (buffer.Device != openings)
                continue;
            foreach (var slot in slots)
            {
                int held;
                OpenAl.alGetSourcei(slot.Source, OpenAl.Buffer, &held);
                if (held != buffer.Id)
                    continue;
                OpenAl.alSourceStop(slot.Source);
                OpenAl.alSourcei(slot.Source, OpenAl.Buffer, 0);
            }
            buffer.Delete();
        }
    }

    static AudioOutput() => Hook();

    private static void Hook()
    {
        Loop.Off(Stage.Share, Hear);
        Loop.On(Stage.Share, Hear);
        Loop.Off(Stage.AfterLate, Update);
        Loop.On(Stage.AfterLate, Update);
    }

    [ResetsStatics(1)]
    private static void Reset()
    {
        Hook();
        Close();
        voices.Clear();
        audible.Clear();
        Began = null;
    }
}
