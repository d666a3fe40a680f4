namespace Game;

/// <summary>
/// Day and night of a level. Its children "Day" and "Night" hold the sun and the moon, and each of the two has an atmosphere of its own.
/// </summary>
public sealed partial class TimeOfDay : Component
{
    public const float NIGHT_VISION_AMOUNT = 0.1f, NIGHT_VISION_EXTRA_EXPOSURE = 1.1f, NIGHT_VISION_LIGHT_BASE = 0.2f, NIGHT_VISION_LIGHT_MULTIPLIER = 2,
        NIGHT_VISION_FOG_DENSITY_MULTIPLIER = 0.8f;
    private const float SHADOW_BIAS = 0.35f;

    public static TimeOfDay? instance;

    /// <summary>
    /// Whether the level was built from a map file, which sets the atmosphere of its day. Other levels keep the atmosphere of their scene.
    /// </summary>
    public bool isMapEditorScene;
    public Atmosphere editorDayAtmosphere = Atmosphere.Sunlit(), nightAtmosphere = Atmosphere.Moonlit();
    /// <summary>The current atmosphere.</summary>
    [State] public Atmosphere atmosphere = new();
    [State] public bool skyboxesInstantiated;

    [State] public AmbientMode defaultAmbience;
    /// <summary>The lights that were there when the match began.</summary>
    [State] public List<Light> lights = [];
    [State] public Dictionary<Light, float> lightIntensity = [];

    public void StartGame()
    {
        if (GameManager.GameParameters().nightMode)
            ApplyNight();
        else
            ApplyDay(isMapEditorScene ? editorDayAtmosphere : null);
        defaultAmbience = RenderSettings.AmbientMode;
        lights = Scenes.FindAll<Light>();
        lightIntensity = lights.ToDictionary(light => light, light => light.Intensity);
        foreach (var sun in (ReadOnlySpan<Light?>)[GetSunlight(), GetMoonlight()])
            if (sun is { IsAlive: true, Type: LightType.Sun })
                sun.ShadowBias = SHADOW_BIAS;
        if (ReflectionProber.instance)
            ReflectionProber.instance.SetupProbes();
    }

    public void ApplyDay(Atmosphere? dayAtmosphere)
    {
        Switch(isDay: true);
        SetCurrentAtmosphere(dayAtmosphere ?? Atmosphere.FromRenderSettings());
    }

    public void ApplyMapEditorDay() => ApplyDay(editorDayAtmosphere);

    public void ApplyNight()
    {
        Switch(isDay: false);
        RenderSettings.AmbientMode = AmbientMode.ThreeColors;
        SetCurrentAtmosphere(nightAtmosphere);
    }

    public bool IsDay() => Child("Day") is { IsAlive: true, Object.IsActive: true };
    public Light? GetSunlight() => LightOf("Day");
    public Light? GetMoonlight() => LightOf("Night");

    public void SetCurrentAtmosphere(Atmosphere atmosphere)
    {
        this.atmosphere = atmosphere;
        ApplyAtmosphere(atmosphere);
        if (isMapEditorScene)
            RenderSettings.Fog = atmosphere.fogDensity > 0;
    }

    public static void ApplyAtmosphere(Atmosphere atmosphere)
    {
        (RenderSettings.AmbientSky, RenderSettings.AmbientEquator, RenderSettings.AmbientGround) = (atmosphere.sky, atmosphere.equator, atmosphere.ground);
        (RenderSettings.FogColor, RenderSettings.FogDensity) = (atmosphere.fog, atmosphere.fogDensity);
        if (atmosphere.skyboxMaterial is { } sky)
            RenderSettings.Sky = new Material(sky);
    }

    /// <summary>Gives this scene copies of its skies, so that changing them does not change other scenes.</summary>
    public void InstantiateSkyboxes()
    {
        if (skyboxesInstantiated)
            return;
        skyboxesInstantiated = true;
        foreach (var air in (ReadOnlySpan<Atmosphere>)[editorDayAtmosphere, nightAtmosphere])
            air.skyboxMaterial = new Material(air.skyboxMaterial ?? RenderSettings.Sky);
    }

    protected override void OnCreated()
    {
        instance = this;
        if (isMapEditorScene)
            InstantiateSkyboxes();
    }

    private void Switch(bool isDay)
    {
        if (Child("Day") is { IsAlive: true } day)
            day.Object.SetActive(isDay);
        if (Child("Night") is { IsAlive: true } night)
            night.Object.SetActive(!isDay);
    }

    private Transform? Child(string name) => Transform.Find(name);

    private Light? LightOf(string child) => Child(child) is { IsAlive: true } holder ? holder.GetInChildren<Light>(includeInactive: true) : null;
}
