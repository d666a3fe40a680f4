namespace Forge.Screens;

/// <summary>Pictures behind and in the menus: a view over the land, and a small one of each map.</summary>
public sealed class PictureMaker : Maker
{
    public override void Make(string folder)
    {
        Write(new Landscape(311) { Sea = -16, Eye = 30, Trees = 0.75f }, "menu", 1920, 1080);
        Write(new Landscape(204)
        {
            SkyTop = new(0.25f, 0.5f, 0.72f), SkyLow = new(0.86f, 0.92f, 0.93f), Haze = new(0.68f, 0.8f, 0.86f),
            Grass = new(0.56f, 0.55f, 0.3f), Rock = new(0.7f, 0.62f, 0.5f), Sea = 10, Trees = 0.2f, Eye = 60,
        }, "map-coast", 640, 360);
        Write(new Landscape(34)
        {
            SkyTop = new(0.36f, 0.45f, 0.53f), SkyLow = new(0.8f, 0.84f, 0.85f), Haze = new(0.66f, 0.72f, 0.75f),
            Grass = new(0.32f, 0.42f, 0.24f), Needles = new(0.1f, 0.2f, 0.15f), Sea = -60, Trees = 1,
        }, "map-woods", 640, 360);
        Write(new Landscape(204)
        {
            SkyTop = new(0.36f, 0.33f, 0.5f), SkyLow = new(0.98f, 0.66f, 0.45f), Haze = new(0.86f, 0.58f, 0.46f),
            Grass = new(0.42f, 0.36f, 0.26f), Rock = new(0.5f, 0.38f, 0.36f), Sea = 10, Trees = 0.2f, Eye = 60,
        }, "map-sundown", 640, 360);

        void Write(Landscape landscape, string name, int width, int height) =>
            Renew(folder, $"textures/screens/{name}.png", () => landscape.Paint(width, height), static (path, picture) => PictureFile.Write(picture, path));
    }
}
