using Game;
using Silk.NET.OpenGL;
using StbImageWriteSharp;

namespace Director.Lines;

/// <summary>Lines that choose where the game is seen from, and save pictures of it.</summary>
internal static class PictureLines
{
    private static Camera? camera;

    /// <summary>From now on the game is seen from this place, whatever its own cameras do.</summary>
    [Directed("camera")]
    private static void Look(float x, float y, float z, float yaw, float pitch, float fieldOfView = 60)
    {
        if (camera == null)
        {
            var place = new SceneObject("Director's camera");
            Scenes.Keep(place);
            camera = place.Add<Camera>();
            camera.Depth = 1000;
        }
        camera.FieldOfView = fieldOfView;
        camera.Transform.SetPlace(new Vector3(x, y, z), Maths.FromAngles(new Vector3(pitch, yaw, 0)));
    }

    /// <summary>
    /// "stand 24 22 90": shows what somebody sees who stands at this place. The last number puts him higher, as on an upper floor.
    /// </summary>
    [Directed("stand")]
    private static void Stand(float x, float z, float yaw, float pitch = 0, float fieldOfView = 60, float height = 0)
    {
        var ground = Terrain.Active.Count > 0 ? Terrain.Active[0].HeightAt(new Vector3(x, 0, z)) : 0;
        Look(x, ground + 1.65f + height, z, yaw, pitch, fieldOfView);
    }

    /// <summary>"behind Eagle 20 4": shows a thing from 20 metres behind it, as it moves at this moment, and 4 above it.</summary>
    [Directed("behind")]
    private static void LookFromBehind(string name, float distance = 20, float height = 4)
    {
        var found = Scenes.FindObject(name);
        if (!found)
            throw new ScriptException($"there is no object {name}");
        var thing = found.Transform;
        var place = thing.Position - thing.Forward.ToGround().Normalized() * distance + new Vector3(0, height, 0);
        var angles = Maths.Look(thing.Position - place).ToAngles();
        Look(place.X, place.Y, place.Z, angles.Y, angles.X);
    }

    /// <summary>Lets the game's own cameras show the game again.</summary>
    [Directed("eyes")]
    private static void LookAsThePlayer()
    {
        if (camera)
            camera.Object.DestroyNow();
    }

    /// <summary>Saves the next frame's picture. Without a window that frame runs all the same, so that the game takes the same course.</summary>
    [Directed("shot")]
    private static IEnumerator<float> Shoot(string file)
    {
        Action save = () => Save(file);
        var drew = Loop.DrawsPictures;
        Loop.DrawsPictures = true;
        Loop.On(Stage.Present, save, 99);       // everything is drawn by then, and not shown yet
        yield return 0;
        Loop.DrawsPictures = drew;
        Loop.Off(Stage.Present, save);
    }

    private static unsafe void Save(string file)
    {
        if (Window.Gl is not { } gl)
            return;
        var picture = new Engine.Texture(Window.Width, Window.Height);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        fixed (byte* pixels = picture.Pixels)
            gl.ReadPixels(0, 0, (uint)Window.Width, (uint)Window.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        for (var i = 3; i < picture.Pixels.Length; i += 4)
            picture.Pixels[i] = 255;
        PictureFile.Write(picture, file);
        Console.WriteLine($"SHOT {Path.GetFullPath(file)}");
    }

    /// <summary>"sheet FOUR.jpg A.png B.png C.png D.png": puts pictures of one size into one small file, two in a row.</summary>
    [Directed("sheet")]
    private static void Collect(string file, params string[] pictures)
    {
        if (Window.Gl is null)      // without a window no picture was taken
            return;
        var parts = pictures.Select(PictureFile.Read).ToArray();
        var (width, height) = (parts[0].Width, parts[0].Height);
        var sheet = new byte[2 * width * 4 * height * ((parts.Length + 1) / 2)];
        for (var i = 0; i < parts.Length; i++)
            for (var y = 0; y < height; y++)
                parts[i].Pixels.AsSpan((height - 1 - y) * width * 4, width * 4).CopyTo(sheet.AsSpan(((i / 2 * height + y) * 2 + i % 2) * width * 4));
        using var stream = File.Create(file);
        new ImageWriter().WriteJpg(sheet, 2 * width, height * ((parts.Length + 1) / 2), ColorComponents.RedGreenBlueAlpha, stream, 85);
    }
}
