/*
 * Paints a screen overlay whose alpha alone varies, clear inside two merged circles and black
 * outside, and writes it as a PNG.
 */
namespace Forge.Weapons;

/// <summary>The view through night glasses: darkness around two round pictures that flow into one.</summary>
public sealed class GogglesPicture : Maker
{
    private const int width = 640, height = 360;

    public override void Make(string folder)
    {
        var picture = new Texture(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var place = new Vector2(x + 0.5f - width / 2f, y + 0.5f - height / 2f) / (height / 2f);
                // Lengths are in half heights: distance from the segment |X| ≤ 0.62, so alpha
                // climbs from 0 at 0.94 to 1 at 1.10.
                var outside = (place with { X = MathF.Max(0, MathF.Abs(place.X) - 0.62f) }).Length() - 1.02f;
                picture[x, y] = Color.Black with { A = Math.Clamp(outside / 0.16f + 0.5f, 0, 1) };
            }
        PictureFile.Write(picture, Path.Combine(folder, "textures/screens/goggles.png"));
    }
}
