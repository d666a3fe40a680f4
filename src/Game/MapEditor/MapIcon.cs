namespace Game;

/// <summary>The picture that stands for a map in lists; it is stored beside the map's file.</summary>
public static class MapIcon
{
    public const int WIDTH = 485, HEIGHT = 300;

    public static string PathFor(string mapFile) => mapFile + ".png";

    /// <summary>The picture of a map; null when there is none that can be shown.</summary>
    public static Texture? Load(string mapFile)
    {
        if (!File.Exists(PathFor(mapFile)))
            return null;
        try
        {
            return PictureFile.Read(PathFor(mapFile));
        }
        catch (Exception failure)
        {
            Log.Warning($"{PathFor(mapFile)} is no picture: {failure.Message}");
            return null;
        }
    }

    /// <summary>
    /// Gives a map that was saved in another file the picture that it had. A map without one gets the editor's current view, until the player
    /// takes a picture of his own. Where the file cannot be written, the map stays without one.
    /// </summary>
    /// <param name="oldFile">The map's file until now; empty if it had none.</param>
    public static void TakeOver(string mapFile, string oldFile)
    {
        try
        {
            // The new file may have held another map, whose picture has to go in any case.
            if (mapFile != oldFile && File.Exists(PathFor(oldFile)))
                File.Copy(PathFor(oldFile), PathFor(mapFile), overwrite: true);
            else if (mapFile != oldFile)
                File.Delete(PathFor(mapFile));
            if (Window.Gl is not null && !File.Exists(PathFor(mapFile)))
                Write(Draw(MapEditor.instance!.GetCamera()), mapFile);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{PathFor(mapFile)} cannot be written: {failure.Message}");
        }
    }

    /// <summary>Renders what a camera sees as a picture of the map.</summary>
    /// <param name="zoom">The part of the camera's angle of view that the picture takes in.</param>
    public static RenderTexture Draw(Camera view, float zoom = 1)
    {
        var holder = new SceneObject("Icon camera");
        var camera = holder.Add<Camera>();
        camera.Enabled = false;
        camera.CopyFrom(view);
        camera.FieldOfView *= zoom;
        var picture = new RenderTexture(WIDTH, HEIGHT);
        camera.Target = picture;
        camera.ResetProjection();
        camera.ResetAspect();
        // The outlines of selected things and the paths are no part of the map.
        var (outline, ways) = ((Outline.Intensity, Outline.Fill), MapEditorAssistant.instance!.pathfindingManager!.View);
        (Outline.Intensity, Outline.Fill) = (0, 0);
        ways.Switch(false);
        camera.Render();
        ways.Switch(true);
        (Outline.Intensity, Outline.Fill) = outline;
        picture.ReadBack();
        holder.DestroyNow();
        return picture;
    }

    public static void Write(Texture picture, string mapFile) => SafeFile.Write(PathFor(mapFile), PictureFile.Encode(picture));
}
