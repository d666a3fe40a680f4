namespace Game;

public sealed partial class TimeOfDay
{
    /// <summary>The colours of the sky, the haze, and the light that comes from everywhere.</summary>
    public sealed class Atmosphere
    {
        public Color sky, equator, ground, fog;
        public float fogDensity;
        /// <summary>The material of the sky. Null leaves the sky as it is.</summary>
        public Material? skyboxMaterial;

        public static Atmosphere FromRenderSettings() => new()
        {
            sky = RenderSettings.AmbientSky, equator = RenderSettings.AmbientEquator, ground = RenderSettings.AmbientGround,
            fog = RenderSettings.FogColor, fogDensity = RenderSettings.FogDensity, skyboxMaterial = RenderSettings.Sky,
        };

        /// <summary>A warm summer day.</summary>
        public static Atmosphere Sunlit() => new()
        {
            sky = new(0.56f, 0.66f, 0.80f), equator = new(0.52f, 0.52f, 0.50f), ground = new(0.36f, 0.33f, 0.27f),
            fog = new(0.74f, 0.80f, 0.84f), fogDensity = 0.0016f, skyboxMaterial = new Material("skybox", "day"),
        };

        /// <summary>A moonlit night: dark blue, yet a man is seen at fifty metres.</summary>
        public static Atmosphere Moonlit()
        {
            var sky = new Material("skybox", "night");
            sky.SetFloat("_Exposure", 0.25f);
            sky.SetFloat("_AtmosphereThickness", 0.5f);
            sky.SetColor("_SkyTint", new Color(0.35f, 0.42f, 0.60f));
            return new()
            {
                sky = new(0.20f, 0.28f, 0.44f), equator = new(0.16f, 0.21f, 0.32f), ground = new(0.10f, 0.12f, 0.18f),
                fog = new(0.18f, 0.31f, 0.51f), fogDensity = 0.0022f, skyboxMaterial = sky,
            };
        }
    }
}
