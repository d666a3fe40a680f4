/*
 * Fills two sliders from the editor when the window is shown, and writes them back only when OK is
 * clicked. Cancel just hides the window, so the next OnShow replaces what was set.
 */
namespace Game;

/// <summary>Sets how the editor itself works: its grid, and how often it saves by itself.</summary>
public sealed class EditorSettingsUI : WindowBase
{
    private const float MINUTE = 60;

    public SliderWithInput? sliderGridSize, sliderAutosaveInterval;
    public Button? buttonOk, buttonCancel;

    private MapEditor editor = null!;

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        editor = MapEditor.instance!;
        sliderGridSize!.SetRange(MapEditor.MIN_GRID_SIZE, MapEditor.MAX_GRID_SIZE);
        sliderAutosaveInterval!.SetRange(0, 30);
        buttonOk!.Clicked += ButtonOkClicked;
        buttonCancel!.Clicked += Hide;
    }

    protected override void OnShow()
    {
        sliderGridSize!.SetValue(editor.GetGridSize());
        sliderAutosaveInterval!.SetValue(editor.autosaveInterval / MINUTE);
    }

    private void ButtonOkClicked()
    {
        editor.SetGridSize(sliderGridSize!.GetValue());
        // The slider counts minutes and the interval is kept in seconds: 5 becomes 300. The
        // running editor and the preferences get the same value.
        MapEditorPrefs.autosaveInterval = editor.autosaveInterval = sliderAutosaveInterval!.GetValue() * MINUTE;
        Preferences.Save();
        Hide();
    }
}
