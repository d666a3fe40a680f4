using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NVorbis;

namespace Engine;

/// <summary>A recorded sound. Its length is known at once; the samples are read when it is first heard.</summary>
public sealed class AudioClip
{
    /// <summary>
    /// The most samples that a sound may have in each channel. Without a limit, a small file that claims a great length could fill the
    /// memory.
    /// </summary>
    private const long mostSamples = 50_000_000;
    private readonly Func<short[]?, ArraySegment<short>> read;
    private short[]? samples;

    /// <summary>Makes a clip whose samples are read later.</summary>
    /// <param name="read">Reads all samples, into the given array if there is room in it.</param>
    private AudioClip(string name, int channels, int rate, float length, Func<short[]?, ArraySegment<short>> read) =>
        (Name, Channels, Rate, Length, this.read) = (name, channels, rate, length, read);

    public string Name { get; }
    public int Channels { get; }
    public int Rate { get; }
    /// <summary>Length of the sound in seconds.</summary>
    public float Length { get; }
    /// <summary>All samples; with two channels, left and right in turn.</summary>
    public short[] Samples => samples ??= read(null).Array!;

    /// <summary>The clip's copy in the sound device, once it was heard there.</summary>
    internal SoundBuffer? Buffer { get; set; }
    /// <summary>The work that makes <see cref="Buffer"/> on another thread while the sound is still on its way to the listener.</summary>
    internal Task<SoundBuffer>? Reading { get; set; }

    /// <summary>Returns the samples to a caller who needs them only for a moment: in his own array, if they fit into it.</summary>
    internal ArraySegment<short> Read(short[] into) => samples ?? read(into);

    public static AudioClip FromSamples(string name, short[] samples, int rate, int channels = 1) =>
        new(name, channels, rate, (float)samples.Length / channels / rate, _ => samples);

    public static AudioClip Read(string file) =>
        Path.GetExtension(file).Equals(".ogg", StringComparison.OrdinalIgnoreCase) ? ReadOgg(file) : ReadWave(file);

    private static AudioClip ReadOgg(string file)
    {
        using var header = new VorbisReader(file);
        if (header.Channels is not (1 or 2) || header.TotalSamples is < 0 or > mostSamples)
            throw new InvalidDataException("only sounds in one or two channels and of less than a quarter of an hour can be played");
        return new AudioClip(Path.GetFileNameWithoutExtension(file), header.Channels, header.SampleRate, (float)header.TotalTime.TotalSeconds, _ =>
        {
            using var reader = new VorbisReader(file);
            var decoded = new float[reader.TotalSamples * reader.Channels];
            var count = 0;
            for (int read; count < decoded.Length && (read = reader.ReadSamples(decoded, count, decoded.Length - count)) > 0;)
                count += read;
            var result = new short[count];
            for (var i = 0; i < count; i++)
                result[i] = (short)(Math.Clamp(decoded[i], -1, 1) * short.MaxValue);
            return result;
        });
    }

    private static AudioClip ReadWave(string file)
    {
        using var stream = File.OpenRead(file);
        Span<byte> chunk = stackalloc byte[16];
        stream.ReadExactly(chunk[..12]);
        if (!chunk[..4].SequenceEqual("RIFF"u8) || !chunk[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException("not a wave file");
        int channels = 0, rate = 0;
        while (true)
        {
            stream.ReadExactly(chunk[..8]);
            var size = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
            if (size < 0 || size > stream.Length - stream.Position)
                throw new InvalidDataException("the file is cut short");
            if (chunk[..4].SequenceEqual("fmt "u8) && size >= 16)
            {
                stream.ReadExactly(chunk);
                channels = BinaryPrimitives.ReadInt16LittleEndian(chunk[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                if (BinaryPrimitives.ReadInt16LittleEndian(chunk) != 1 || BinaryPrimitives.ReadInt16LittleEndian(chunk[14..]) != 16 || channels is not (1 or 2) || rate <= 0)
                    throw new InvalidDataException("only 16-bit samples in one or two channels can be played");
                size -= 16;
            }
            else if (chunk[..4].SequenceEqual("data"u8) && rate > 0)
            {
                var start = stream.Position;
                return new AudioClip(Path.GetFileNameWithoutExtension(file), channels, rate, size / 2f / channels / rate, into =>
                {
                    using var data = File.OpenRead(file);
                    data.Position = start;
                    var result = into?.Length >= size / 2 ? into : new short[size / 2];
                    data.ReadExactly(MemoryMarshal.AsBytes(result.AsSpan(0, size / 2)));
                    return new(result, 0, size / 2);
                });
            }
            stream.Position += size + (size & 1);
        }
    }
}
