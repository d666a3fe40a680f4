namespace Engine;

/// <summary>Takes pictures of what the player's cameras see, at any multiple of the screen's size, without the user interface.</summary>
public static class Screenshot
{
    /// <summary>Takes a picture. It is smaller if the graphics card has no room for one so large, and black without a window.</summary>
    public static Texture Take(int multiple = 1)
    {
        RenderTexture target;
        do
            target = new RenderTexture(Window.Width * multiple, Window.Height * multiple) { Name = "screenshot" };
        while (!Painter.DrawScreen(target) && --multiple > 0);
        target.ReadBack();
        for (var i = 3; i < target.Pixels.Length; i += 4)
            target.Pixels[i] = 255;
        return target;
    }

    /// <summary>Saves a picture in the player's folder, beside those that he has taken before, and tells him in the log where it is.</summary>
    public static void Save(int multiple = 1)
    {
        var file = UserFiles.PathOf("screenshot.png");
        for (var number = 2; File.Exists(file); number++)
            file = UserFiles.PathOf($"screenshot-{number}.png");
        using (File.Create(file)) { }       // the name is taken from now on
        var picture = Take(multiple);
        // Packing a large picture takes seconds, for which the game would stand still. It does not end before this is done.
        new Thread(() => Write(picture, file)) { Name = "Photo" }.Start();
    }

    private static void Write(Texture picture, string file)
    {
        try
        {
            PictureFile.Write(picture, file);
            Log.Info($"Picture taken: {file}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file}: {failure.Message}");
        }
    }
}
