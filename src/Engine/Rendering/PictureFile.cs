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
        using var header = new MemoryStream(bytes);
        if (ImageInfo.FromStream(header) is not { } size)
            throw new InvalidDataException("this is no picture");
        if (size.Width > LargestSide || size.Height > LargestSide)
            throw new InvalidDataException($"the picture is larger than {LargestSide} x {LargestSide}");
        var picture = ImageResult.FromMemory(bytes, StbImageSharp.ColorComponents.RedGreenBlueAlpha);
        var texture = new Texture(picture.Width, picture.Height) { Name = name };
        CopyTurnedOver(picture.Data, texture.Pixels, picture.Width, picture.Height);
        return texture;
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
        var rows = new byte[texture.Pixels.Length];
        CopyTurnedOver(texture.Pixels, rows, texture.Width, texture.Height);
        using var stream = new MemoryStream();
        new ImageWriter().WritePng(rows, texture.Width, texture.Height, StbImageWriteSharp.ColorComponents.RedGreenBlueAlpha, stream);
        return stream.ToArray();
    }

    // Files begin with the highest row, textures with the lowest.
    private static void CopyTurnedOver(byte[] from, byte[] to, int width, int height)
    {
        for (var y = 0; y < height; y++)
            from.AsSpan(y * width * 4, width * 4).CopyTo(to.AsSpan((height - 1 - y) * width * 4));
    }
}
