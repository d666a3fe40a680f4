/*
 * Gives each test an offscreen window, a black background and an eye at the origin that looks
 * along +z into a small target. Tests add things, call Look for one frame and probe the result.
 * Vignette, bloom and fog are off, so that a pixel shows only what stands there. Dispose resets
 * the static state before it closes the window.
 */
using SDL;

namespace Engine.Tests;

/// <summary>Draws small pictures without a display and looks at their pixels.</summary>
public abstract class PictureTest : IDisposable
{
    protected const int Width = 160, Height = 90;

    protected PictureTest()
    {
        OpenWindow();
        Quality.Level = 0;
        RenderSettings.Fog = false;
        Eye = new SceneObject("camera").Add(new Camera { Clear = ClearMode.Color, BackgroundColor = Color.Black, Target = Target });
        Eye.Object.Add(new PostEffects { Vignette = 0, BloomIntensity = 0 });
    }

    /// <summary>
    /// Made before the constructor's body runs, thus before the window is open.
    /// </summary>
    protected RenderTexture Target { get; } = new(Width, Height);
    protected Camera Eye { get; }

    public void Dispose()
    {
        Statics.ResetAll();
        Window.Close();
        GC.SuppressFinalize(this);
    }

    protected static void OpenWindow()
    {
        // SDL reads this when video starts, so it must precede Open.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        Window.Open("test", Width, Height);
    }

    protected static Light AddSun(float pitch = 50, float yaw = 0)
    {
        var sun = new SceneObject("sun").Add(new Light { Type = LightType.Sun });
        sun.Transform.Angles = new Vector3(pitch, yaw, 0);
        return sun;
    }

    /// <summary>
    /// Each box has a material of its own, so a test can change one without touching the rest.
    /// </summary>
    protected static ModelRenderer AddBox(Vector3 position, Vector3 size, string color)
    {
        Assert.True(Color.TryParse(color, out var value));
        var box = new SceneObject("box").Add(new ModelRenderer { Mesh = Shapes.Box, SharedMaterials = [new Material { Color = value }] });
        box.Transform.Position = position;
        box.Transform.LocalScale = size;
        return box;
    }

    /// <summary>Draws a frame; places count from 0 to 1, from the lower left corner.</summary>
    protected Func<float, float, Color> Look()
    {
        // The function returned reads the target when it is called, so take values before the next
        // Look.
        Loop.Frame(1 / 60.0);
        Target.ReadBack();
        return (x, y) => Target[(int)(x * (Width - 1)), (int)(y * (Height - 1))];
    }

    protected static float Light(Color color) => (color.R + color.G + color.B) / 3;
}
