namespace Engine;

/// <summary>Changes of colour after the picture is drawn. Each runs from -100 to 100; 0 leaves the picture as it is.</summary>
public readonly record struct ColorGrade(float Temperature, float Tint, float HueShift, float Saturation, float Brightness, float Contrast);

/// <summary>Lies beside a camera and says how its picture is finished. Without one the picture gets a light bloom and nothing else.</summary>
public sealed class PostEffects : Component
{
    /// <summary>Those of a camera through which the player sees the world, made where it has none; nothing for maps and portraits.</summary>
    public static PostEffects? OfView(Camera camera)
    {
        if (camera.Clear != ClearMode.Sky || camera.Target is not null)
            return null;
        var effects = camera.Get<PostEffects>();
        return effects ? effects : camera.Object.Add<PostEffects>();
    }

    public ColorGrade Grade { get; set; }
    public float BloomIntensity { get; set; } = 1;
    /// <summary>Brightness from which on things glow.</summary>
    public float BloomThreshold { get; set; } = 0.9f;
    /// <summary>Darkens the corners, 0 to 1.</summary>
    public float Vignette { get; set; } = 0.18f;
    public Color VignetteColor { get; set; } = Color.Black;
    public float Exposure { get; set; } = 1;
    /// <summary>0 to 1: brightened, green and grainy, as through goggles.</summary>
    public float NightVision { get; set; }

    public bool DepthOfField { get; set; }
    /// <summary>Metres to what is sharp.</summary>
    public float FocusDistance { get; set; } = 10;
    /// <summary>Metres before and behind it that are sharp too.</summary>
    public float FocusRange { get; set; } = 3;
    /// <summary>How strongly the rest is blurred.</summary>
    public float Aperture { get; set; } = 0.5f;
}
