/*
 * Ties one setting of a mutator to the control that edits it. MutatorConfigurationMenu calls
 * SetField once on each fresh copy, which picks the control by the setting's type and attaches a
 * handler. The handlers go through Submit, which changes the setting and then lets
 * UpdateDisplayValue read it back into the control without raising the event again.
 */
namespace Game;

/// <summary>One setting of a mutator, with a control that suits its type. Changes take effect at once.</summary>
public sealed class MutatorConfigField : Component
{
    public SceneObject? textFieldParent, sliderParent, toggleParent, dropdownParent;
    public Text? fieldLabel, sliderLabel;
    public TextField? inputField;
    public Slider? slider;
    public Toggle? toggle;
    public Dropdown? dropdown;
    private MutatorConfigurationSortableField? field;

    public void SetField(MutatorConfigurationSortableField setting)
    {
        Widgets.Fill(this);
        field = setting;
        Name = setting.id;
        fieldLabel!.Value = multiLangConst.GetValue(setting.displayName);
        // The chosen control's parent is switched on but no other is switched off, so the template
        // must have them all hidden.
        switch (setting)
        {
            case MutatorConfigurationLabel:
                fieldLabel.RectTransform.AnchorMax = Vector2.One;
                fieldLabel.Alignment = Align.Center;
                break;
            case RangeConfigurationField range:
                sliderParent!.SetActive(true);
                (slider!.MinValue, slider.MaxValue, slider.WholeNumbers) = (range.value.min, range.value.max, range.value.wholeNumbers);
                // Rounds to two places: 0.4567 becomes 45.67, then 46, then 0.46. The handler is
                // attached after the limits are set, so a slider moved by them does not write to
                // the setting.
                slider.Changed += value => Submit(() => range.value.value = MathF.Round(value * 100) / 100);
                break;
            case BoolConfigurationField choice:
                toggleParent!.SetActive(true);
                toggle!.Changed += value => Submit(() => choice.value = value);
                break;
            case DropdownConfigurationField list:
                dropdownParent!.SetActive(true);
                dropdown!.ClearOptions();
                dropdown.AddOptions(list.value.labels.Select(multiLangConst.GetValue));
                dropdown.Changed += value => Submit(() => list.value.index = value);
                break;
            default:
                textFieldParent!.SetActive(true);
                // A string is taken as typed, while other settings first pass through
                // NumberText.WithPoint. Afterwards the control shows what the setting holds, not
                // what was typed.
                inputField!.Ended += text => Submit(() => setting.DeserializeValue(setting is StringConfigurationField ? text : NumberText.WithPoint(text)));
                break;
        }
        UpdateDisplayValue();
    }

    /// <summary>
    /// This can run before SetField, while field is still null; UpdateDisplayValue then does
    /// nothing.
    /// </summary>
    protected override void OnEnabled() => UpdateDisplayValue();

    private void Submit(Action change)
    {
        change();
        UpdateDisplayValue();
    }

    private void UpdateDisplayValue()
    {
        switch (field)
        {
            case null or MutatorConfigurationLabel: break;
            case RangeConfigurationField range:
                slider!.SetWithoutEvent(range.value.value);
                sliderLabel!.Value = range.SerializeValue();
                break;
            case BoolConfigurationField choice: toggle!.SetWithoutEvent(choice.value); break;
            case DropdownConfigurationField list: dropdown!.SetWithoutEvent(list.value.index); break;
            default: inputField!.SetWithoutEvent(field.SerializeValue()); break;
        }
    }
}
