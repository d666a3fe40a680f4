using System.Buffers;
using System.Collections.Concurrent;

namespace Engine;

/// <summary>A clip's copy in the sound device. It is deleted there some time after the clip is gone.</summary>
/// <param name="device">
/// How often the sound device had been opened when the copy was made. Closing the device deletes all copies, so those with an older number
/// are gone.
/// </param>
internal sealed unsafe class SoundBuffer(uint id, int device)
{
    private static readonly ConcurrentQueue<SoundBuffer> dead = [];
    /// <summary>Length of the arrays in <see cref="rooms"/>, in samples: twelve seconds are enough for the sounds of a battle.</summary>
    private const int room = 1 << 19;
    /// <summary>Arrays for reading sounds. They have a pool of their own, as the shared one would keep room for each thread that ever read a sound.</summary>
    private static readonly ArrayPool<short> rooms = ArrayPool<short>.Create(room, 4);

    public uint Id => id;
    public int Device => device;

    /// <summary>Sends a clip's samples to the device. Any thread may do so.</summary>
    public static SoundBuffer Fill(AudioClip clip, int device)
    {
        uint buffer;
        OpenAl.alGenBuffers(1, &buffer);
        var own = rooms.Rent(room);
        var samples = clip.Read(own);
        fixed (short* data = samples.Array)
            OpenAl.alBufferData(buffer, clip.Channels == 2 ? OpenAl.Stereo16 : OpenAl.Mono16, data, samples.Count * 2, clip.Rate);
        rooms.Return(own);
        return new SoundBuffer(buffer, device);
    }

    /// <summary>Returns the buffer of a clip that is gone, so that it can be deleted; null if there is none.</summary>
    public static SoundBuffer? TakeDead() => dead.TryDequeue(out var buffer) ? buffer : null;

    public void Delete()
    {
        var buffer = id;
        OpenAl.alDeleteBuffers(1, &buffer);
    }

    ~SoundBuffer() => dead.Enqueue(this);

    [ResetsStatics]
    private static void Reset() => dead.Clear();
}
