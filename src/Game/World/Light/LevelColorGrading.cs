namespace Game;

/// <summary>The colour grading of a level, by day and by night. It is one of ten presets, or the level's own.</summary>
public sealed partial class LevelColorGrading : Component
{
    public enum Preset { Custom = -1, Default, Bright, Muted, Dark, HotSand, ScorchingFire, CoolIce, FrozenSolid, Moody, Trippy }

    /// <summary>
    /// Changes to the colours of every preset: the first after a lost battle, the second, which changes nothing, at all other times.
    /// </summary>
    private static readonly GradingData defeat = new() { temperature = -14, saturation = -55, brightness = -9 }, none = new();

    public Preset preset;
    /// <summary>The level's own colours, for <see cref="Preset.Custom"/>.</summary>
    public GradingData day = new(), night = new();
    private (Preset Preset, bool IsNight, GradingData Data)? inForce;

    public GradingData GetPresetData(bool isNight) =>
        preset == Preset.Custom ? isNight ? night : day : Of(preset, isNight);

    public static GradingData GetDefaultPreset(bool isNight) => Of(Preset.Default, isNight);

    /// <summary>The colours of a mood by night: paler, colder and with more glow around lamps.</summary>
    public static GradingData GetNightVersionOfPreset(GradingData grading) => new()
    {
        temperature = grading.temperature - 5,
        saturation = grading.saturation - 30 * grading.nightSaturationReductionMultiplier,
        brightness = grading.brightness - 3,
        contrast = grading.contrast - 10,
        bloomThreshold = grading.bloomThreshold - 0.1f,
        bloomIntensity = Math.Min(grading.bloomIntensity * 4, 5),
    };

    /// <summary>Applies the colours to all cameras. This is done in each frame, because cameras come and go with the player.</summary>
    protected override void OnLateFrame()
    {
        var isNight = TimeOfDay.instance && !TimeOfDay.instance.IsDay();
        if (inForce is not { } known || (known.Preset, known.IsNight) != (preset, isNight))
            inForce = known = (preset, isNight, GetPresetData(isNight));
        var data = known.Data;
        var loss = VictoryUi.IsDefeat ? defeat : none;
        var grade = !Options.GetToggle(OptionToggle.Id.ColorCorrection) ? default : new ColorGrade(data.temperature + loss.temperature, data.tint, data.hueShift,
            data.saturation + loss.saturation, data.brightness + loss.brightness, data.contrast);
        for (var i = 0; i < Camera.All.Count; i++)
            if (PostEffects.OfView(Camera.All[i]) is { IsAlive: true } effects)
                (effects.Grade, effects.BloomIntensity, effects.BloomThreshold) = (grade, data.bloomIntensity, data.bloomThreshold);
    }

    private static GradingData Of(Preset preset, bool isNight)
    {
        // The preset may be any number, since it may come from a map file.
        var data = PRESETS[Math.Clamp((int)preset, 0, PRESETS.Length - 1)];
        return isNight ? GetNightVersionOfPreset(data) : data;
    }
}
