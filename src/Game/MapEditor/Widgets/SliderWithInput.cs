using System.Globalization;

namespace Game;

/// <summary>An input for a number: a slider with a text field beside it. Typed numbers may go beyond the end of the slider.</summary>
[Order(EditorOrder.Windows)]
public sealed class SliderWithInput : Component, IValueChangeCallbackProvider
{
    public string valueFormat = "";
    /// <summary>Raised only when the player changes the number.</summary>
    public event Action<float>? onValueChanged;

    private Slider slider = null!;
    private TextField input = null!;
    private Text description = null!;
    private float value, minSliderValue, maxSliderValue = 1, maxInputValue = 1, previousSlider, shown = float.NaN;
    private string previousText = "";
    private bool isInitialized;

    /// <summary>Whether the player is using the slider or its field.</summary>
    public bool isFocused => input.IsFocused || MeInput.instance!.IsFocusOnUI(slider);

    /// <summary>Prepares the input, once: it may be filled before its first frame.</summary>
    public void Initialize()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        slider = GetInChildren<Slider>(includeInactive: true)!;
        input = GetInChildren<TextField>(includeInactive: true)!;
        description = GetInChildren<Text>(includeInactive: true)!;
        input.Ended += EndEdit;
        FitSlider();
    }

    public void SetRange(float minValue, float maxValue) => SetRange(minValue, maxValue, maxValue);

    public void SetRange(float minValue, float maxInputValue, float maxSliderValue)
    {
        Initialize();
        if (maxInputValue < maxSliderValue)
        {
            Log.Error("Maximum input value must be larger or equal to slider.");
            maxInputValue = maxSliderValue;
        }
        (minSliderValue, this.maxInputValue, this.maxSliderValue) = (minValue, maxInputValue, maxSliderValue);
        FitSlider();
    }

    public void SetValue(float value) => InternalSetValue(value, quiet: true);
    public float GetMaximumValue() => maxInputValue;

    /// <summary>
    /// Leaves the input empty, for several things with different numbers. Whichever number the player then enters counts as a change.
    /// </summary>
    public void ShowNothing()
    {
        Initialize();
        value = shown = float.NaN;
        slider.SetWithoutEvent(minSliderValue);
        input.SetWithoutEvent("");
        (previousSlider, previousText) = (slider.Value, "");
    }

    public float GetValue()
    {
        Initialize();
        return value;
    }

    public void SetDescription(string text)
    {
        Initialize();
        description.Value = text;
    }

    public void RegisterOnValueChangeCallback(Action callback) => onValueChanged += _ => callback();

    protected override void OnStarted() => Initialize();

    protected override void OnFrame()
    {
        if (slider.Value != previousSlider || float.IsNaN(value) && slider.IsPressed)
            InternalSetValue(Aimed(slider.Value), quiet: false);
    }

    /// <summary>Rounds a number that was pulled to a hundredth of the slider or less: nobody aims finer than that.</summary>
    private float Aimed(float pulled) => MathF.Round(pulled, Math.Clamp(2 - (int)MathF.Log10(maxSliderValue - minSliderValue), 0, 6));

    /// <summary>
    /// Takes a typed number at once, since leaving the field may also close its window, or save. If the text is no number, the old one
    /// comes back.
    /// </summary>
    private void EndEdit(string text)
    {
        if (text == previousText)
            return;
        if (float.TryParse(NumberText.WithPoint(text), NumberStyles.Float, CultureInfo.InvariantCulture, out var typed) && float.IsFinite(typed))
            InternalSetValue(typed, quiet: false);
        else
            input.SetWithoutEvent(previousText);
    }

    private void InternalSetValue(float wanted, bool quiet)
    {
        Initialize();
        var old = value;
        value = Math.Clamp(wanted, minSliderValue, Math.Max(minSliderValue, maxInputValue));
        if (value == shown && slider.Value == previousSlider && input.Value == previousText)
            return;
        shown = value;
        slider.SetWithoutEvent(value);
        previousSlider = slider.Value;
        input.SetWithoutEvent(NumberText.Of(value, valueFormat));
        previousText = input.Value;
        if (value != old && !quiet)
            onValueChanged?.Invoke(value);
    }

    private void FitSlider()
    {
        (slider.MinValue, slider.MaxValue) = (minSliderValue, maxSliderValue);
        (previousSlider, shown) = (slider.Value, float.NaN);
    }
}
