using System.Globalization;

namespace Game;

/// <summary>An entry in the list of a mutator's settings: a heading, or a setting whose value can be written to files as text.</summary>
public abstract class MutatorConfigurationSortableField
{
    public string id = "", displayName = "";
    /// <summary>The entry's place in the list: lower numbers stand higher.</summary>
    public int orderPriority;

    public virtual string SerializeValue() => "";
    /// <summary>Reads the value from a text. If the text makes no sense here, a number becomes 0 and a switch goes off.</summary>
    public virtual void DeserializeValue(string serializedValue) { }

    private protected static int Whole(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
    private protected static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
    private protected static string Text(float number) => (number + 0).ToString("G7", CultureInfo.InvariantCulture);     // "-0" is 0
}

/// <summary>A heading among the settings.</summary>
public sealed class MutatorConfigurationLabel : MutatorConfigurationSortableField;

/// <summary>A setting that has a value.</summary>
public abstract class MutatorConfigurationFieldGeneric<T> : MutatorConfigurationSortableField
{
    public T value = default!;

    public override string SerializeValue() => $"{value}";
}

public sealed class IntegerConfigurationField : MutatorConfigurationFieldGeneric<int>
{
    public override void DeserializeValue(string serializedValue) => value = Whole(serializedValue);
}

public sealed class FloatConfigurationField : MutatorConfigurationFieldGeneric<float>
{
    public override string SerializeValue() => Text(value);
    public override void DeserializeValue(string serializedValue) => value = Number(serializedValue);
}

public sealed class StringConfigurationField : MutatorConfigurationFieldGeneric<string>
{
    public StringConfigurationField() => value = "";
    public override void DeserializeValue(string serializedValue) => value = serializedValue;
}

public sealed class BoolConfigurationField : MutatorConfigurationFieldGeneric<bool>
{
    public override void DeserializeValue(string serializedValue) => value = bool.TryParse(serializedValue, out var isOn) && isOn;
}

/// <summary>A setting whose value is a number, chosen on a slider.</summary>
public sealed class RangeConfigurationField : MutatorConfigurationFieldGeneric<RangeConfigurationField.FieldData>
{
    public struct FieldData
    {
        public float value, min, max;
        public bool wholeNumbers;
    }

    public override string SerializeValue() => Text(value.value);
    public override void DeserializeValue(string serializedValue) => value.value = Number(serializedValue);
}

/// <summary>A setting whose value is one of several choices, in a list.</summary>
public sealed class DropdownConfigurationField : MutatorConfigurationFieldGeneric<DropdownConfigurationField.FieldData>
{
    public struct FieldData
    {
        public int index;
        public string[] labels;
    }

    public DropdownConfigurationField() => value.labels = [];

    public override string SerializeValue() => $"{value.index}";
    public override void DeserializeValue(string serializedValue) => value.index = Whole(serializedValue);
}
