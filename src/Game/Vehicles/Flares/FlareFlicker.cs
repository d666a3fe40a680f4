namespace Game;

/// <summary>The light of a flare, which grows, flickers and fades.</summary>
[ForAuthors("Vehicles")]
public sealed class FlareFlicker : Component
{
    /// <summary>The most by which the brightness departs from the light's own, and the most by which it changes in a second.</summary>
    public float flickerAmount, flickerSpeed;
    /// <summary>Times in seconds: how long the light grows, when it starts to fade, and when it is gone.</summary>
    public float fadeInTime = 5, fadeOutStartTime = 45, fadeOutEndTime = 55;
    private float startTime, minIntensity, maxIntensity;
    private Light light = null!;

    protected override void OnCreated()
    {
        light = Need<Light>();
        (minIntensity, maxIntensity) = (light.Intensity - flickerAmount, light.Intensity + flickerAmount);
        startTime = Clock.Time;
    }

    protected override void OnFrame()
    {
        var age = Clock.Time - startTime;
        var fading = Share(age - fadeOutEndTime, fadeOutStartTime - fadeOutEndTime) * Share(age, fadeInTime);
        light.Intensity = fading * Maths.MoveTowards(light.Intensity, Dice.Show.Range(minIntensity, maxIntensity), flickerSpeed * Clock.FrameTime);

        static float Share(float part, float whole) => whole == 0 ? 0 : Math.Clamp(part / whole, 0, 1);
    }
}
