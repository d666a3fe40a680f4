namespace Forge.Screens;

/// <summary>Paints square icons for screens, by a function that gives each place, −1 to 1 across and upwards, its colour.</summary>
internal static class Sign
{
    /// <param name="group">Folder of the icon among those of the screens.</param>
    public static void Write(string folder, string group, string name, int size, Func<Vector2, Color> paint)
    {
        var picture = new Texture(size, size);
        for (var y = 0; y < size; y++)
            for (var x = 0; x < size; x++)
                picture[x, y] = paint(new Vector2(x + 0.5f, y + 0.5f) / size * 2 - Vector2.One);
        PictureFile.Write(picture, Path.Combine(folder, "textures", "screens", group, name + ".png"));
    }
}
