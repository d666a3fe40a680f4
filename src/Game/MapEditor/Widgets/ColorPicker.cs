namespace Game;

/// <summary>Shows a colour and its hexadecimal code. A click on its button opens a window in which the player can mix another colour.</summary>
public sealed class ColorPicker : Component, IValueChangeCallbackProvider
{
    public Text? textDescription, textColorValue;
    /// <summary>The image that shows the colour. It is always opaque, since transparency would only darken it.</summary>
    public Image? imagePreview;
    public Button? buttonPick;
    /// <summary>Raised when the player chooses another colour, but not when code sets one.</summary>
    public event Action<Color>? onColorChanged;
    private Color selectedColor;

    public void SetColor(Color color) => InternalSetColor(color, notify: false);
    /// <summary>Leaves the picker empty, because the selected objects have different colours.</summary>
    public void ShowNothing() => (imagePreview!.Color, textColorValue!.Value) = (default, "");
    public Color GetColor() => selectedColor;
    public void SetDescription(string description) => textDescription!.Value = description;
    public void RegisterOnValueChangeCallback(Action callback) => onColorChanged += _ => callback();

    protected override void OnCreated() => Widgets.Fill(this);
    protected override void OnStarted() => buttonPick!.Clicked += PickColor;

    private void PickColor()
    {
        var window = MapEditor.instance!.GetEditorUI().colorPickerWindow!;
        window.SetColor(selectedColor);
        window.SetCallback(this, result =>
        {
            if (result == ColorPickerUI.DialogResult.Ok)
                InternalSetColor(window.GetColor(), notify: true);
        });
        window.Show();
    }

    private void InternalSetColor(Color color, bool notify)
    {
        selectedColor = color;
        imagePreview!.Color = color with { A = 1 };
        textColorValue!.Value = Utils.ColorToHex(color);
        if (notify)
            onColorChanged?.Invoke(color);
    }
}
