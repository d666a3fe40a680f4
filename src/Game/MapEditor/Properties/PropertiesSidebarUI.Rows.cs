/*
 * Turns a PropertyBinding into a row of the sidebar. AddPropertyEditor picks a builder by the
 * binding's type; the builder copies a control into layoutPanel and passes the author's input on
 * to PropertyChanged. It returns an EditorInfo with two delegates: the first writes the binding's
 * present value into the control, the second is a test that turns false while a slider or input
 * field has the focus. Most builders wrap the first in Showing, which covers values that differ.
 */
namespace Game;

/// <summary>Makes the sidebar's row for each setting, with the control that suits its type: a slider, a list, a colour picker.</summary>
public sealed partial class PropertiesSidebarUI
{
    public enum EditorType { None, Enum, Float, Bool, String, Vector3, Material, Color, AudioAsset }

    private const string NO_SOUND = "(None)";
    /// <summary>
    /// Enums are absent because each is a type of its own; SystemTypeToEditorType tests for them
    /// before it looks here.
    /// </summary>
    private static readonly Dictionary<Type, EditorType> kinds = new()
    {
        [typeof(float)] = EditorType.Float,
        [typeof(bool)] = EditorType.Bool,
        [typeof(string)] = EditorType.String,
        [typeof(Vector3)] = EditorType.Vector3,
        [typeof(MapEditorMaterial)] = EditorType.Material,
        [typeof(Color)] = EditorType.Color,
        [typeof(AudioAsset)] = EditorType.AudioAsset,
    };

    public SceneObject? sliderPrefab, floatInputPrefab, dropdownPrefab, inputPrefab, togglePrefab, vector3Prefab, materialPickerPrefab, colorPickerPrefab;

    private EditorInfo AddPropertyEditor(PropertyBinding binding)
    {
        var row = SystemTypeToEditorType(binding.type) switch
        {
            EditorType.Enum => AddEnumEditor(binding),
            EditorType.Float => AddFloatEditor(binding),
            EditorType.Bool => AddBoolEditor(binding),
            EditorType.String => AddStringEditor(binding),
            EditorType.Vector3 => AddVector3Editor(binding),
            EditorType.Material => AddMaterialPicker(binding),
            EditorType.Color => AddColorPicker(binding),
            EditorType.AudioAsset => AddAudioAssetPicker(binding),
            _ => new EditorInfo(() => { }, () => false),
        };
        // The builders only wire up the control, so this call gives it its first value. For an
        // unsupported type it does nothing.
        row.updateValue();
        return row;
    }

    private static EditorType SystemTypeToEditorType(Type type)
    {
        if (type.IsEnum)
            return EditorType.Enum;
        if (kinds.TryGetValue(type, out var kind))
            return kind;
        // Such a setting leaves a warning in the log and gets no visible row.
        Log.Warning($"Type {type.Name} is not supported by the property sidebar");
        return EditorType.None;
    }

    private EditorInfo AddEnumEditor(PropertyBinding binding)
    {
        var row = Add<DropdownWithText>(dropdownPrefab, binding);
        row.SetDescription(EditorWords.Setting(binding.name));
        // The options are shown in the words of EditorWords, which Enum.Parse could not read. The
        // index links both: option 1 stands for names[1], so the two lists must keep the same
        // order.
        var names = Enum.GetNames(binding.type);
        row.SetOptions(names.Select(EditorWords.Choice));
        row.onSelectedIndexChanged += index => PropertyChanged(binding, Enum.Parse(binding.type, names[index]));
        // A value without a name in the enum is not found, and the resulting -1 selects the same
        // as differing values do.
        return new(Showing<object>(binding, value => row.SetSelectedIndex(Array.IndexOf(names, value!.ToString())), () => row.SetSelectedIndex(-1)), () => true);
    }

    private EditorInfo AddFloatEditor(PropertyBinding binding)
    {
        // A range such as 0 to 100 gives a slider with these ends; without one the author gets a
        // plain number field.
        if (binding.range is { } ends)
        {
            var slider = Add<SliderWithInput>(sliderPrefab, binding);
            slider.SetDescription(EditorWords.Setting(binding.name));
            slider.SetRange(ends.min, ends.max);
            slider.onValueChanged += value => PropertyChanged(binding, value);
            return new(Showing<float>(binding, slider.SetValue, slider.ShowNothing), () => !slider.isFocused);
        }
        var row = Add<FloatInput>(floatInputPrefab, binding);
        row.SetDescription(EditorWords.Setting(binding.name));
        row.onValueChanged += value => PropertyChanged(binding, value);
        return new(Showing<float>(binding, row.SetValue, row.ShowNothing), () => !row.isFocused);
    }

    private EditorInfo AddBoolEditor(PropertyBinding binding)
    {
        var row = Add<Toggle>(togglePrefab, binding);
        row.Object.SetObjectText(EditorWords.Setting(binding.name));
        row.Changed += value => PropertyChanged(binding, value);
        // Differing values show as off. Setting without an event keeps a mere refresh from being
        // reported as a change by the author.
        return new(Showing<bool>(binding, row.SetWithoutEvent, () => row.SetWithoutEvent(false)), () => true);
    }

    private EditorInfo AddStringEditor(PropertyBinding binding)
    {
        var row = Add<InputWithText>(inputPrefab, binding);
        row.SetDescription(EditorWords.Setting(binding.name));
        // The text last written by either side, shared by the handler and Write. After "Gate" was
        // entered, ending another edit with "Gate" reports nothing.
        var shown = "";
        row.onEndEdit += value =>
        {
            // For things with different names the field is empty. Leaving it like that must not take their names away.
            if (value != shown)
                PropertyChanged(binding, shown = value);
        };
        return new(Showing<string>(binding, Write, () => Write("")), () => !row.isFocused);

        void Write(string? text) => row.input!.SetWithoutEvent(shown = text ?? "");
    }

    private EditorInfo AddVector3Editor(PropertyBinding binding)
    {
        var row = Add<Vector3Editor>(vector3Prefab, binding);
        row.SetDescription(EditorWords.Setting(binding.name));
        // Only the lower end of the range is applied to a vector.
        if (binding.range is { } ends)
            row.SetLeast(ends.min);
        row.onValueChanged += value => PropertyChanged(binding, value);
        return new(() => row.SetValue((Vector3)binding.GetValue()!), () => !row.isFocused);
    }

    private EditorInfo AddMaterialPicker(PropertyBinding binding)
    {
        var row = Add<MaterialPicker>(materialPickerPrefab, binding);
        row.SetDescription(EditorWords.Setting(binding.name));
        row.onMaterialChanged += value => PropertyChanged(binding, value);
        return new(Showing<MapEditorMaterial>(binding, row.SetMaterial, row.ShowNothing), () => true);
    }

    private EditorInfo AddColorPicker(PropertyBinding binding)
    {
        var row = Add<ColorPicker>(colorPickerPrefab, binding);
        row.SetDescription(EditorWords.Setting(binding.name));
        row.onColorChanged += value => PropertyChanged(binding, value);
        return new(Showing<Color>(binding, row.SetColor, row.ShowNothing), () => true);
    }

    private EditorInfo AddAudioAssetPicker(PropertyBinding binding)
    {
        // The filter is what allows reading audioClip.Name below. The array is fixed for the row's
        // lifetime, so that option numbers keep pointing to the same sounds.
        var sounds = AssetTable.GetAllAudioClips().Where(asset => asset.audioClip is not null).ToArray();
        var row = Add<DropdownWithText>(dropdownPrefab, binding);
        row.SetDescription(EditorWords.Setting(binding.name));
        row.SetOptions([multiLangConst.GetValue(NO_SOUND), .. sounds.Select(asset => asset.audioClip!.Name)]);
        // Option 0 means no sound, which shifts the rest by one: option 3 is sounds[2]. Index 0 or
        // below gives the empty asset.
        row.onSelectedIndexChanged += index => PropertyChanged(binding, index > 0 ? sounds[index - 1] : AudioAsset.empty);
        // The shift in reverse: sounds[2] selects option 3. An asset that is not in the list gives
        // -1 + 1 = 0 and so shows as no sound, while differing values select -1.
        return new(Showing<AudioAsset>(binding, value => row.SetSelectedIndex(Array.IndexOf(sounds, value) + 1), () => row.SetSelectedIndex(-1)), () => true);
    }

    /// <summary>
    /// The returned action reads the binding anew on each call. T must match the boxed value's type
    /// exactly, since the cast unboxes it: null can reach show for a string or a material, but
    /// would throw for a float or bool.
    /// </summary>
    private static Action Showing<T>(PropertyBinding binding, Action<T?> show, Action showNothing) => () =>
    {
        if (binding.Differs)
            showNothing();
        else
            show((T?)binding.GetValue());
    };

    private T Add<T>(SceneObject? template, PropertyBinding binding) where T : Component
    {
        var row = template!.Copy(layoutPanel!.Object);
        // The row's object bears the member name, while the label that the author reads is made
        // from binding.name.
        row.Name = binding.memberName;
        // The template must contain a T, though it may be inactive; the builders use the result
        // without a check.
        return row.GetInChildren<T>(includeInactive: true)!;
    }
}
