/*
 * Interleaves channels of floats into 16-bit samples and writes them behind a 44-byte WAV header,
 * making the folder first and replacing an existing file.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Forge.Sounds;

/// <summary>Writes 16-bit sound files.</summary>
public static class WaveFile
{
    public static void Write(string file, int rate, params float[][] channels)
    {
        // The first channel sets the length: a longer one is cut, a shorter one throws.
        var samples = new short[channels[0].Length * channels.Length];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)MathF.Round(Math.Clamp(channels[i % channels.Length][i / channels.Length], -1, 1) * short.MaxValue);
        var frame = channels.Length * sizeof(short);
        Span<byte> head = stackalloc byte[44];
        "RIFF"u8.CopyTo(head);
        "WAVEfmt "u8.CopyTo(head[8..]);
        "data"u8.CopyTo(head[36..]);
        // Each entry fills four bytes, so two 16-bit fields can share one, the first in the low
        // half: 1 | channels << 16 is PCM, then the channel count.
        foreach (var (place, value) in new[] { (4, 36 + samples.Length * 2), (16, 16), (20, 1 | channels.Length << 16), (24, rate), (28, rate * frame), (32, frame | 16 << 16), (40, samples.Length * 2) })
            BinaryPrimitives.WriteInt32LittleEndian(head[place..], value);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = File.Create(file);
        stream.Write(head);
        stream.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
    }
}
