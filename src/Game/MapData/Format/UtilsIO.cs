using System.IO.Compression;

namespace Game;

/// <summary>Compresses bytes into text that can be stored in a map file, and back.</summary>
public static class UtilsIO
{
    /// <summary>The largest number of bytes that one piece of a file may have when unpacked.</summary>
    internal const int MOST_BYTES = 256 << 20;

    public static string Base64Encode(ReadOnlySpan<byte> bytes)
    {
        try
        {
            using var packed = new MemoryStream();
            using (var gzip = new GZipStream(packed, CompressionLevel.Optimal, leaveOpen: true))
                gzip.Write(bytes);
            return Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
        }
        catch (Exception failure)
        {
            throw new MapDescriptorException("Unable to compress or encode Base64 data.", failure);
        }
    }

    public static byte[] Base64Decode(string text)
    {
        using var unpacked = new MemoryStream();
        Unpack(text, gzip =>
        {
            var buffer = new byte[1 << 16];
            for (int read; unpacked.Length < MOST_BYTES && (read = gzip.Read(buffer)) > 0;)
                unpacked.Write(buffer, 0, read);
        });
        return unpacked.ToArray();
    }

    /// <summary>Unpacks text into the buffer. Bytes that do not fit are not read, since a small file can unpack to any size.</summary>
    /// <returns>The number of bytes written to the buffer.</returns>
    public static int Base64Decode(string text, byte[] buffer)
    {
        var count = 0;
        Unpack(text, gzip => count = gzip.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false));
        return count;
    }

    private static void Unpack(string text, Action<GZipStream> read)
    {
        try
        {
            using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
            read(gzip);
        }
        catch (Exception failure)
        {
            throw new MapDescriptorException("Unable to decompress or decode Base64 data.", failure);
        }
    }
}
