using System.Buffers.Binary;
using StbImageSharp;
using StbImageWriteSharp;

namespace Engine;

/// <summary>Reads .png and .jpg files into textures and writes .png files.</summary>
public static class PictureFile
{
    public const int LargestSide = 4096;

    /// <summary>A palette holds fields of plain colour that must never mix, by its name.</summary>
    public static Texture Read(string file)
    {
        var texture = Read(File.ReadAllBytes(file), Path.GetFileNameWithoutExtension(file));
        if (texture.Name.StartsWith("palette", StringComparison.Ordinal))
            texture.IsSmooth = texture.HasSmallCopies = false;
        return texture;
    }

    public static Texture Read(byte[] bytes, string name)
    {
        // A small file can claim a picture that fills the memory.
        var (width, height) = SizeOf(bytes);
        if (width > LargestSide || height > LargestSide)
            throw new InvalidDataException($"the picture is larger than {LargestSide} x {LargestSide}");
        var picture = ImageResult.FromMemory(bytes, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        TurnOver(picture.Data, picture.Width, picture.Height);
        return new Texture(picture.Width, picture.Height, picture.Data) { Name = name };
    }

    private static (uint Width, uint Height) SizeOf(byte[] bytes)
    {
        // Nearly all are .png files, which say it at a fixed place; to try all kinds takes longer than to read a small one.
        if (bytes.Length >= 24 && bytes[0] == 0x89 && bytes.AsSpan(1).StartsWith("PNG\r\n\u001a\n"u8))
            return (BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(16)), BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(20)));
        using var header = new MemoryStream(bytes);
        return ImageInfo.FromStream(header) is { } size ? ((uint)size.Width, (uint)size.Height) : throw new InvalidDataException("this is no picture");
    }

    /// <summary>For screens, where pictures are seen in about their own size and end at their edges.</summary>
    public static Sprite ReadSprite(string file)
    {
        var texture = Read(file);
        texture.HasSmallCopies = texture.Repeats = false;
        return new Sprite(texture);
    }

    public static void Write(Texture texture, string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllBytes(file, Encode(texture));
    }

    /// <summary>The contents of a .png file.</summary>
    public static byte[] Encode(Texture texture)
    {
        var rows = (byte[])texture.Pixels.Clone();
        TurnOver(rows, texture.Width, texture.Height);
        using var stream = new MemoryStream();
        new ImageWriter().WritePng(rows, texture.Width, texture.Height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, stream);
        return stream.ToArray();
    }

    // Files begin with the highest row, textures with the lowest.
    private static void TurnOver(Span<byte> pixels, int width, int height)
    {
        var rowLength = width * 4;
        var spare = new byte[rowLength];
        for (var y = 0; y < height / 2; y++)
        {
            var low = pixels.Slice(y * rowLength, rowLength);
            var high = pixels.Slice((height - 1 - y) * rowLength, rowLength);
            low.CopyTo(spare);
            high.CopyTo(low);
            spare.CopyTo(high);
        }
    }
}
