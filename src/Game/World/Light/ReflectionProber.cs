namespace Game;

/// <summary>Switches between the two reflection probes of a level: one for normal sight, and one for night-vision goggles.</summary>
public sealed class ReflectionProber : Component
{
    public static ReflectionProber? instance;

    public ReflectionProbe? normalProbe, nightVisionProbe;
    /// <summary>Size of the probe that is in use, which covers the whole level, and size of the other one.</summary>
    public Vector3 enabledBounds = new(9999999), disabledBounds;

    protected override void OnCreated() => instance = this;

    /// <summary>Renders both probes once, while a match begins. Scripts that change light and fog come later, so their changes are kept.</summary>
    public void SetupProbes()
    {
        if (!normalProbe || !nightVisionProbe || !TimeOfDay.instance)
            return;
        normalProbe.Render();
        TimeOfDay.instance.ApplyNightvision();
        nightVisionProbe.Render();
        TimeOfDay.instance.ResetAtmosphere();
    }

    public void SwitchToNightVision() => Switch(on: nightVisionProbe, off: normalProbe);
    public void Reset() => Switch(on: normalProbe, off: nightVisionProbe);

    private void Switch(ReflectionProbe? on, ReflectionProbe? off)
    {
        if (off)
            off.size = disabledBounds;
        if (on)
            on.size = enabledBounds;
    }
}
