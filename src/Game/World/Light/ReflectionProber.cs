namespace Game;

/// <summary>Switches between the two reflection probes of a level: one for normal sight, and one for night glasses.</summary>
public sealed class ReflectionProber : Component
{
    public static ReflectionProber? instance;

    public ReflectionProbe? normalProbe, nightVisionProbe;
    /// <summary>Size of the probe that is in use, which covers the whole level, and size of the probe that is not.</summary>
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
        // The green light is gone before the next frame is drawn, so nobody sees it.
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
