using System.Buffers.Binary;
using StbImageSharp;
using StbImageWriteSharp;

namespace Engine;

/// <summary>Reads .png and .jpg files into textures and writes .png files.</summary>
public static class PictureFile
{
    public const int LargestSide = 4096;

    public static Texture Read(string file) => Read(File.ReadAllBytes(file), Path.GetFileNameWithoutExtension(file));

    public static Texture Read(byte[] bytes, string name)
    {
        var (width, height) = SizeOf(bytes);
        return new Texture(width, height, Decode(bytes)) { Name = name };
    }

    /// <summary>
    /// Reads an image file of the game's content. Its pixels are decoded on another thread, as nobody needs them before it is drawn. Those of
    /// a mod are decoded at once, so that a broken file is found before anyone uses the mod.
    /// </summary>
    public static Texture ReadContent(string file)
    {
        var (bytes, name) = (File.ReadAllBytes(file), Path.GetFileNameWithoutExtension(file));
        var (width, height) = SizeOf(bytes);
        var isOwn = Content.PackBeingRead is null;
        var pixels = new Lazy<byte[]>(() => isOwn ? DecodeOrStayEmpty(bytes, file, width * height * 4) : Decode(bytes));
        if (isOwn)
            Task.Run(() => pixels.Value);
        else
            _ = pixels.Value;
        // A palette holds fields of plain colour that must never mix.
        var isPalette = name.StartsWith("palette", StringComparison.Ordinal);
        return new Texture(width, height, pixels) { Name = name, IsSmooth = !isPalette, HasSmallCopies = !isPalette };
    }

    /// <summary>
    /// Decodes the pixels of an image. This mostly happens on another thread, where nobody could catch an error: so a broken file is
    /// reported in the log, and the image stays invisible.
    /// </summary>
    private static byte[] DecodeOrStayEmpty(byte[] bytes, string file, int length)
    {
        try
        {
            return Decode(bytes);
        }
        catch (Exception failure)
        {
            Log.Error($"{file}: {failure.Message}");
            return new byte[length];
        }
    }

    private static byte[] Decode(byte[] bytes)
    {
        try
        {
            var picture = ImageResult.FromMemory(bytes, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
            TurnOver(picture.Data, picture.Width, picture.Height);
            return picture.Data;
        }
        catch (InvalidOperationException)
        {
            throw new InvalidDataException("the picture is cut short or damaged");       // the reader does not say what is wrong
        }
    }

    /// <summary>
    /// Reads the size that a file claims for its image, and refuses too large ones: even a small file can claim an image that fills the
    /// memory.
    /// </summary>
    private static (int Width, int Height) SizeOf(byte[] bytes)
    {
        var (width, height) = ClaimedSize(bytes);
        return width <= LargestSide && height <= LargestSide ? ((int)width, (int)height) : throw new InvalidDataException($"the picture is larger than {LargestSide} x {LargestSide}");
    }

    private static (uint Width, uint Height) ClaimedSize(byte[] bytes)
    {
        // Nearly all are .png files, which have their size at a fixed place. To try all formats would take longer than to read a small picture.
        if (bytes.Length >= 24 && bytes[0] == 0x89 && bytes.AsSpan(1).StartsWith("PNG\r\n\u001a\n"u8))
            return (BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(16)), BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(20)));
        using var header = new MemoryStream(bytes);
        return ImageInfo.FromStream(header) is { } size ? ((uint)size.Width, (uint)size.Height) : throw new InvalidDataException("this is no picture");
    }

    /// <summary>Reads an image for the user interface. It gets no smaller copies for distant views, and does not repeat beyond its edges.</summary>
    public static Sprite ReadSprite(string file)
    {
        var texture = ReadContent(file);
        texture.HasSmallCopies = texture.Repeats = false;
        return new Sprite(texture);
    }

    public static void Write(Texture texture, string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllBytes(file, Encode(texture));
    }

    /// <summary>Turns a texture into the contents of a .png file.</summary>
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
