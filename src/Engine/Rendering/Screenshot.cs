namespace Engine;

/// <summary>Pictures of what the cameras of the screen see, at any multiple of its size, without the screens of the game over it.</summary>
public static class Screenshot
{
    /// <summary>Transparent black without a window.</summary>
    public static Texture Take(int multiple = 1)
    {
        var target = new RenderTexture(Window.Width * multiple, Window.Height * multiple) { Name = "screenshot" };
        Painter.DrawScreen(target);
        target.ReadBack();
        for (var i = 3; i < target.Pixels.Length; i += 4)
            target.Pixels[i] = 255;
        return target;
    }

    public static void Save(string file, int multiple = 1) => PictureFile.Write(Take(multiple), file);
}
