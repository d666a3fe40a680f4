namespace Game;

/// <summary>Colours particles as the level's light would, so that smoke is grey by day and dark by night.</summary>
[ForAuthors("Looks")]
public sealed class ParticlesAmbientColor : Component
{
    /// <summary>The least light that the particles get, however dark the night.</summary>
    public Color minAmbienceColor = new(0.05f, 0.05f, 0.05f);
    /// <summary>How strongly the light colours the particles; 0 leaves them as they are.</summary>
    public float weight = 1;
    public float ambientIntensity = 1, sunlightIntensity = 1;
    /// <summary>Whether the light of the sun is left out when the object starts in the shadow of something.</summary>
    public bool useSunlightRaycast;

    protected override void OnStarted() => MatchEvents.OnceStarted(Tint);

    private void Tint(MatchStarted match)
    {
        var particles = Get<ParticleSystem>();
        if (!particles || !GameManager.instance)
            return;
        var sunlight = useSunlightRaycast && !GameManager.IsInSunlight(Transform.Position) ? 0 : sunlightIntensity;
        particles.StartColor = BlendColor(particles.StartColor, sunlight);
        particles.StartColorMax = BlendColor(particles.StartColorMax, sunlight);
    }

    public Color BlendColor(Color color, float sunlightMultiplier)
    {
        var (ambient, sun) = (GameManager.instance.sceneAmbientColor, GameManager.instance.sceneSunlightColor);
        var light = new Vector4(Math.Max(ambient.R, minAmbienceColor.R), Math.Max(ambient.G, minAmbienceColor.G), Math.Max(ambient.B, minAmbienceColor.B), ambient.A)
            * ambientIntensity + sun.ToVector() * sunlightMultiplier;
        return Color.Lerp(color, color * new Color(light.X, light.Y, light.Z, light.W), weight);
    }
}
