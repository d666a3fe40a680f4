/*
 * Paints the menu's background from a Landscape with a fixed seed, handing Renew the painting and
 * the writing as two functions and a path inside the folder.
 */
namespace Forge.Screens;

/// <summary>Paints the view over the land behind the menus.</summary>
public sealed class PictureMaker : Maker
{
    public override void Make(string folder)
    {
        Write(new Landscape(311) { Sea = -16, Eye = 30, Trees = 0.75f }, "menu", 1920, 1080);

        void Write(Landscape landscape, string name, int width, int height) =>
            Renew(folder, $"textures/screens/{name}.png", () => landscape.Paint(width, height), static (path, picture) => PictureFile.Write(picture, path));
    }
}
