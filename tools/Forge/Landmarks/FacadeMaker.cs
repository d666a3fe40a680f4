namespace Forge.Landmarks;

/// <summary>Paints the wall of a block of flats: a window on each floor, every two and a half metres. The texture repeats.</summary>
public sealed class FacadeMaker : Maker
{
    private const int size = 128;

    public override void Make(string folder)
    {
        var picture = new Texture(size, size);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
            {
                Color.TryParse(ColorAt(x / (float)size, (y + 1) / (float)size), out var color);
                picture[x, y] = color;
            }
        PictureFile.Write(picture, Path.Combine(folder, "textures/walls/facade.png"));
    }

    /// <summary>Colour at a place of one storey: x from the left, y up from the floor, both 0 to 1.</summary>
    private static string ColorAt(float x, float y) => (MathF.Abs(x - 0.5f), y) switch
    {
        (_, < 0.05f) => "#a79c8a",
        (< 0.24f, > 0.34f and < 0.38f) => "#efe8da",
        (< 0.015f or > 0.185f and < 0.2f, > 0.38f and < 0.82f) or (< 0.2f, > 0.38f and < 0.4f or > 0.8f and < 0.82f) => "#efe8da",
        (< 0.2f, > 0.6f and < 0.82f) => "#4d6478",
        (< 0.2f, > 0.38f and <= 0.6f) => "#3b4f61",
        _ => "#cbb99a",
    };
}
