/*
 * Mixes a colour for whoever opened the window. The sliders, the code field and the brightness
 * buttons each build a new colour and hand it to InternalSetColor, which stores it and brings the
 * inputs in line. The opener sets a colour and a callback, shows the window, and reads GetColor if
 * the answer is Ok.
 */
namespace Game;

/// <summary>A window for picking a colour, with four sliders or by its hexadecimal code.</summary>
public sealed class ColorPickerUI : AnsweringWindow
{
    public SliderWithInput? sliderRed, sliderGreen, sliderBlue, sliderAlpha;
    public InputWithText? textHex;
    public Image? imagePreview;
    public Button? buttonOk, buttonCancel, buttonBrighter, buttonDarker;
    private Color color = new(1, 0, 1);

    private SliderWithInput[] Channels => [sliderRed!, sliderGreen!, sliderBlue!, sliderAlpha!];

    public void SetColor(Color color)
    {
        // The sliders need their range of 0 to 255 first: in the range they start with, a channel
        // of 200 would be clamped to 1.
        Initialize();
        InternalSetColor(color);
    }

    public Color GetColor() => color;

    public void IncreaseIntensity() => TweakIntensity(1.1f);
    public void DecreaseIntensity() => TweakIntensity(0.9f);

    protected override void OnCreated() => Widgets.Fill(this);

    protected override void OnInitialize()
    {
        foreach (var slider in Channels)
        {
            slider.valueFormat = "0";
            slider.SetRange(0, 255);
            slider.onValueChanged += _ => InternalSetColor(Mixed());
        }
        textHex!.onEndEdit += text => InternalSetColor(Utils.HexToColor(text));
        buttonBrighter!.Clicked += IncreaseIntensity;
        buttonDarker!.Clicked += DecreaseIntensity;
        buttonOk!.Clicked += () => Close(DialogResult.Ok);
        buttonCancel!.Clicked += () => Close(DialogResult.Cancel);
        InternalSetColor(color);
    }

    private void TweakIntensity(float multiplier)
    {
        // Starts from the numbers on the sliders and leaves opacity alone: a red of 100 becomes
        // 110, and darkening that gives 99.
        var mixed = Mixed();
        InternalSetColor(new Color(mixed.R * multiplier, mixed.G * multiplier, mixed.B * multiplier, mixed.A));
    }

    private Color Mixed() => new(sliderRed!.GetValue() / 255, sliderGreen!.GetValue() / 255, sliderBlue!.GetValue() / 255, sliderAlpha!.GetValue() / 255);

    private void InternalSetColor(Color color)
    {
        this.color = color;
        imagePreview!.Color = color with { A = 1 };
        // SetValue is quiet, so the sliders' handlers don't call back into this method. A channel
        // of 0.2 shows as 51.
        foreach (var (slider, channel) in Channels.Zip([color.R, color.G, color.B, color.A]))
            slider.SetValue(MathF.Round(channel * 255));
        textHex!.SetText(Utils.ColorToHex(color)[1..]);
    }
}
