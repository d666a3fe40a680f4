using System.IO.Compression;

namespace Game;

/// <summary>Bytes as text that fits into a map file: packed, then in letters.</summary>
public static class UtilsIO
{
    /// <summary>What any one piece of a file may unpack to.</summary>
    internal const int MostBytes = 256 << 20;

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

    /// <param name="most">Bytes after these are left unread; a small file can unpack to any size.</param>
    public static byte[] Base64Decode(string text, int most = MostBytes)
    {
        try
        {
            using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
            using var unpacked = new MemoryStream();
            var buffer = new byte[Math.Min(most, 1 << 16)];
            for (int read; unpacked.Length < most && (read = gzip.Read(buffer, 0, (int)Math.Min(buffer.Length, most - unpacked.Length))) > 0;)
                unpacked.Write(buffer, 0, read);
            return unpacked.ToArray();
        }
        catch (Exception failure)
        {
            throw new MapDescriptorException("Unable to decompress or decode Base64 data.", failure);
        }
    }
}
