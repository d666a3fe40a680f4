namespace Game;

/// <summary>A light that is never quite still: a fire, a failing tube.</summary>
[ForAuthors("Looks")]
public sealed class LightFlicker : Component
{
    /// <summary>The most by which the brightness departs from the light's own.</summary>
    public float flickerAmount;
    /// <summary>The most by which the brightness changes in a second.</summary>
    public float flickerSpeed;
    [State] public float maxIntensity, minIntensity;
    private Light? light;

    protected override void OnCreated()
    {
        light = Get<Light>();
        if (light)
            (minIntensity, maxIntensity) = (light.Intensity - flickerAmount, light.Intensity + flickerAmount);
    }

    protected override void OnFrame()
    {
        if (light)
            light.Intensity = Maths.MoveTowards(light.Intensity, Dice.Show.Range(minIntensity, maxIntensity), flickerSpeed * Clock.FrameTime);
    }
}
