namespace Game;

/// <summary>Has the level pictured twice, as it is and as night glasses show it, and chooses between the two.</summary>
public sealed class ReflectionProber : Component
{
    public static ReflectionProber? instance;

    public ReflectionProbe? normalProbe, nightVisionProbe;
    /// <summary>A probe is on while its box holds the whole level.</summary>
    public Vector3 enabledBounds = new(9999999), disabledBounds;

    protected override void OnCreated() => instance = this;

    public void SetupProbes() => Run(PictureBoth());

    public void SwitchToNightVision() => Switch(on: nightVisionProbe, off: normalProbe);
    public void Reset() => Switch(on: normalProbe, off: nightVisionProbe);

    private IEnumerator<Wait> PictureBoth()
    {
        if (!normalProbe || !nightVisionProbe)
            yield break;
        normalProbe.Render();
        yield return Wait.EndOfFrame;
        if (!TimeOfDay.instance)
        {
            Reset();
            yield break;
        }
        // Nobody sees the green light: it is gone before the next picture.
        TimeOfDay.instance.ApplyNightvision();
        nightVisionProbe.Render();
        TimeOfDay.instance.ResetAtmosphere();
    }

    private void Switch(ReflectionProbe? on, ReflectionProbe? off)
    {
        if (off)
            off.size = disabledBounds;
        if (on)
            on.size = enabledBounds;
    }
}
