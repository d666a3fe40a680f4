namespace Engine;

public enum AmbientMode { Flat, ThreeColors, Sky }

/// <summary>
/// The fog, sky, sunlight and wind of the whole scene. They are also set when the game runs without a window, since soldiers see less far in
/// fog.
/// </summary>
public static class RenderSettings
{
    public static AmbientMode AmbientMode { get; set; }
    public static Color AmbientSky { get; set; }
    public static Color AmbientEquator { get; set; }
    public static Color AmbientGround { get; set; }
    public static float AmbientIntensity { get; set; }

    public static bool Fog { get; set; }
    public static Color FogColor { get; set; }
    public static float FogDensity { get; set; }
    public static float FogStart { get; set; }
    /// <summary>The height above which the fog thins out, in metres.</summary>
    public static float FogHeight { get; set; }
    /// <summary>The share by which the fog gets thinner with each metre above <see cref="FogHeight"/>.</summary>
    public static float FogFalloff { get; set; }

    /// <summary>A material with the shader "skybox": its values colour the sky.</summary>
    public static Material Sky { get; set; } = null!;
    /// <summary>Whether the sky is drawn. Otherwise the plain colour of the camera lies behind everything.</summary>
    public static bool HasSky { get; set; }

    /// <summary>The light that casts shadows and is seen in the sky; the brightest sun unless one is set.</summary>
    public static Light? Sun
    {
        get
        {
            if (!HasSun)
                return null;
            if (ChosenSun != null && ChosenSun.IsActiveAndEnabled)
                return ChosenSun;
            Light? brightest = null;
            foreach (var light in Light.Active)
                if (light.Type == LightType.Sun && (!brightest || light.Intensity > brightest.Intensity))
                    brightest = light;
            return brightest;
        }
        set => ChosenSun = value;
    }
    /// <summary>The light that was chosen as <see cref="Sun"/>; null if none was, and the brightest sun is used.</summary>
    internal static Light? ChosenSun { get; set; }

    /// <summary>Whether any sun shines.</summary>
    public static bool HasSun { get; set; }

    /// <summary>The direction in which the wind blows, with its speed in metres a second.</summary>
    public static Vector3 Wind { get; set; }
    public static float WindTurbulence { get; set; }

    /// <summary>Sets the air and light of a warm summer day.</summary>
    [ResetsStatics]
    public static void Reset()
    {
        AmbientMode = AmbientMode.ThreeColors;
        (AmbientSky, AmbientEquator, AmbientGround) = (new Color(0.56f, 0.66f, 0.80f), new Color(0.52f, 0.52f, 0.50f), new Color(0.36f, 0.33f, 0.27f));
        AmbientIntensity = 1;
        Fog = true;
        FogColor = new Color(0.74f, 0.80f, 0.84f);
        (FogDensity, FogStart, FogHeight, FogFalloff) = (0.0016f, 60, 0, 0.006f);
        (Sky, HasSky) = (new Material("skybox", "day"), true);
        (ChosenSun, HasSun) = (null, true);
        Wind = new Vector3(2, 0, 1);
        WindTurbulence = 0.5f;
    }

    static RenderSettings() => Reset();
}
