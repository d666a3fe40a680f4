/*
 * Copies sky values between input fields and the two skybox materials of the level's TimeOfDay,
 * and the grading preset between a dropdown and LevelColorGrading. The base class calls LoadValues
 * when the tab is shown and ignores changes raised meanwhile. After that, a changed field leads to
 * OnApply, which calls ApplyValues and counts a change to the map. SkyUIInputs holds one set of
 * fields, used once for day and once for night.
 */
namespace Game;

/// <summary>The window for setting the sky by day and by night, and the colour grading.</summary>
public sealed class AtmosphereUI : LiveSettingsUI
{
    /// <summary>The input fields for one sky: that of the day or that of the night.</summary>
    public sealed class SkyUIInputs : IValueChangeFieldsProvider
    {
        public ColorPicker? skyTint, groundColor;
        public SliderWithInput? exposure, thickness, sunSize;

        public void InitializeSliderRanges()
        {
            exposure!.SetRange(0, 8);
            thickness!.SetRange(0, 5);
            sunSize!.SetRange(0, 1);
        }

        public void UpdateInputs(Material skybox)
        {
            sunSize!.SetValue(skybox.GetFloat("_SunSize"));
            thickness!.SetValue(skybox.GetFloat("_AtmosphereThickness"));
            exposure!.SetValue(skybox.GetFloat("_Exposure"));
            skyTint!.SetColor(skybox.GetColor("_SkyTint"));
            groundColor!.SetColor(skybox.GetColor("_GroundColor"));
        }

        public void Apply(Material skybox)
        {
            skybox.SetFloat("_SunSize", sunSize!.GetValue());
            skybox.SetFloat("_AtmosphereThickness", thickness!.GetValue());
            skybox.SetFloat("_Exposure", exposure!.GetValue());
            skybox.SetColor("_SkyTint", skyTint!.GetColor());
            skybox.SetColor("_GroundColor", groundColor!.GetColor());
        }
    }

    public Dropdown? gradingPresets;
    public SkyUIInputs dayInputs = new(), nightInputs = new();

    private static TimeOfDay Time => MapEditorAssistant.instance!.timeOfDay!;
    private static LevelColorGrading Grading => MapEditorAssistant.instance!.colorGrading!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        // Presets with a negative value are not offered. The rest come in ascending order, and as
        // the dropdown's index is cast to a preset and back, they must be numbered from 0 without
        // gaps.
        gradingPresets!.AddOptions(Enum.GetValues<LevelColorGrading.Preset>().Where(preset => preset >= 0).Select(preset => EditorWords.Choice(preset.ToString())));
        gradingPresets.Changed += _ => OnApply();
        dayInputs.InitializeSliderRanges();
        nightInputs.InitializeSliderRanges();
    }

    protected override void LoadValues()
    {
        // Must come before the materials are read below, so that the fields show the ones in place
        // after this call.
        Time.InstantiateSkyboxes();
        gradingPresets!.SetWithoutEvent((int)Grading.preset);
        dayInputs.UpdateInputs(Time.editorDayAtmosphere.skyboxMaterial!);
        nightInputs.UpdateInputs(Time.nightAtmosphere.skyboxMaterial!);
    }

    /// <summary>
    /// Writes the preset and both skies, whichever field changed, and only then has the editor
    /// apply the time of day again.
    /// </summary>
    protected override void ApplyValues()
    {
        Grading.preset = (LevelColorGrading.Preset)gradingPresets!.Value;
        dayInputs.Apply(Time.editorDayAtmosphere.skyboxMaterial!);
        nightInputs.Apply(Time.nightAtmosphere.skyboxMaterial!);
        MapEditor.instance!.ReapplyTimeOfDay();
    }
}
