namespace Game;

/// <summary>
/// The light that a fire throws around itself. It comes and goes with the flames, which are its parent in the scene, stays above them
/// however they lie, and is never quite still.
/// </summary>
public sealed class FireLight : Component
{
    private const float UNREST = 5;

    /// <summary>Seconds in which the light grows, and in which it fades.</summary>
    public float fadeInTime = 0.6f, fadeOutTime = 2.5f;
    public float flickerAmount = 0.3f;
    private float share, fullIntensity, flicker, height;
    private Light light = null!;
    private ParticleSystem flames = null!;

    protected override void OnCreated()
    {
        (light, flames) = (Get<Light>()!, GetInParents<ParticleSystem>()!);
        (fullIntensity, height, light.Enabled) = (light.Intensity, Transform.LocalPosition.Y, false);
    }

    protected override void OnLateFrame()
    {
        var burns = flames.IsEmitting;
        if (!burns && share == 0)
            return;
        share = Maths.MoveTowards(share, burns ? 1 : 0, Clock.FrameTime / (burns ? fadeInTime : fadeOutTime));
        flicker = Maths.MoveTowards(flicker, Dice.Show.Range(-flickerAmount, flickerAmount), UNREST * Clock.FrameTime);
        light.Enabled = share > 0;
        light.Intensity = share * (fullIntensity + flicker);
        Transform.Position = flames.Transform.Position + new Vector3(0, height, 0);
    }
}
