namespace Engine;

public enum AmbientMode { Flat, ThreeColors, Sky }

/// <summary>Air and light of the whole scene. Fog is also asked by the game's soldiers, so all this is there without a window.</summary>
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
    /// <summary>Above this height the fog thins out.</summary>
    public static float FogHeight { get; set; }
    /// <summary>Part of the fog that is lost with each metre of height.</summary>
    public static float FogFalloff { get; set; }

    /// <summary>A material with the shader "skybox": its values colour the sky.</summary>
    public static Material Sky { get; set; } = null!;
    /// <summary>False: behind everything lies the plain colour of the camera.</summary>
    public static bool HasSky { get; set; }

    /// <summary>The light that throws shadows and stands in the sky; the brightest sun unless one is set.</summary>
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
    /// <summary>Null while the brightest counts.</summary>
    internal static Light? ChosenSun { get; set; }

    /// <summary>False: no sun shines, whatever suns there are.</summary>
    public static bool HasSun { get; set; }

    /// <summary>Where the wind blows to, in metres a second.</summary>
    public static Vector3 Wind { get; set; }
    public static float WindTurbulence { get; set; }

    /// <summary>A warm summer day.</summary>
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
