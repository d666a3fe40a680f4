/*
 * Measures by casting a ray forward, not in every frame but when a timer runs out, which each
 * sample starts again.
 */
namespace Game;

/// <summary>Shows in a sight the distance to whatever the sight points at.</summary>
[ForAuthors("Weapons")]
public sealed class Rangefinder : Component
{
    public Text? rangeText;
    public string noReadingText = "-";
    public float maxDistance = 1000, samplesPerSecond = 2;
    private TimedAction sampleAction;

    protected override void OnCreated()
    {
        // The wait is the inverse of the rate: 2 samples a second give 0.5 seconds.
        sampleAction = new TimedAction(1 / samplesPerSecond);
        Sample();
    }

    protected override void OnFrame()
    {
        if (sampleAction.TrueDone())
            Sample();
    }

    private void Sample()
    {
        sampleAction.Start();
        // The cast to int drops the fraction, so 87.9 reads 87; a ray that hits nothing within
        // maxDistance shows noReadingText.
        if (rangeText)
            rangeText.Value = Physics.Raycast(Transform.Position, Transform.Forward.Normalized(), out var hit, maxDistance, Projectile.HIT_MASK)
                ? $"{(int)hit.Distance}" : noReadingText;
    }
}
