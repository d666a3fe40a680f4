namespace Engine;

/// <summary>Colour correction of the finished picture. Each value runs from -100 to 100; 0 changes nothing.</summary>
public readonly record struct ColorGrade(float Temperature, float Tint, float HueShift, float Saturation, float Brightness, float Contrast);

/// <summary>
/// Effects that are applied to the finished picture of the camera on the same object. Without this component, the picture only gets a light
/// bloom.
/// </summary>
public sealed class PostEffects : Component
{
    /// <summary>
    /// The effects component of a camera; it is added if there is none. Null for cameras that do not show the player's view, but draw maps or
    /// portraits.
    /// </summary>
    public static PostEffects? OfView(Camera camera)
    {
        if (camera.Clear != ClearMode.Sky || camera.Target is not null)
            return null;
        var effects = camera.Get<PostEffects>();
        return effects ? effects : camera.Object.Add<PostEffects>();
    }

    public ColorGrade Grade { get; set; }
    public float BloomIntensity { get; set; } = 1;
    /// <summary>The brightness above which the picture starts to bloom.</summary>
    public float BloomThreshold { get; set; } = 0.9f;
    /// <summary>How dark the corners of the picture are, 0 to 1.</summary>
    public float Vignette { get; set; } = 0.18f;
    public Color VignetteColor { get; set; } = Color.Black;
    public float Exposure { get; set; } = 1;
    /// <summary>How much the picture looks as if seen through night goggles, 0 to 1: brightened, green and grainy.</summary>
    public float NightVision { get; set; }

    public bool DepthOfField { get; set; }
    /// <summary>The distance in metres at which things are sharp.</summary>
    public float FocusDistance { get; set; } = 10;
    /// <summary>How many metres nearer or farther than <see cref="FocusDistance"/> things are still sharp.</summary>
    public float FocusRange { get; set; } = 3;
    /// <summary>How strongly everything outside the focus range is blurred.</summary>
    public float Aperture { get; set; } = 0.5f;
}
