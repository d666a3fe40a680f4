using System.Text;

namespace Game;

/// <summary>
/// One setting of an object in the map editor, or of several objects at once, with the functions that read and write it. Copies of a binding are
/// equal, bindings that were made separately are not: so the undo history can join changes that were made through the same one.
/// </summary>
public readonly record struct PropertyBinding
{
    private static readonly Action nobody = () => { };

    /// <summary>The name of the member in the code, by which map files know it.</summary>
    public string memberName { get; }
    public string name { get; }
    public Type type { get; }
    public ShowInMapEditorAttribute attribute { get; }
    /// <summary>Least and greatest value; null for a setting without limits.</summary>
    public (float min, float max)? range { get; }
    public bool hide { get; }
    private readonly Action<object?> setValue;
    private readonly Func<object?> getValue;
    private readonly Action onChange;
    /// <summary>The bindings of the individual objects, if this one stands for several objects at once; otherwise null.</summary>
    private readonly PropertyBinding[]? parts;

    public PropertyBinding(object target, EditableMember member) : this(member, value => member.Set(target, value), () => member.Get(target), SetupOnChange(target)) { }

    /// <summary>Binds a setting to the functions that write and read it. <paramref name="onChange"/> is called after each change.</summary>
    public PropertyBinding(EditableMember member, Action<object?> setter, Func<object?> getter, Action? onChange = null) : this(member.Type, member.Name, setter, getter, member.Mark ?? new()) =>
        (range, hide, this.onChange) = (member.Range, member.IsHidden, onChange ?? nobody);

    public PropertyBinding(Type type, string name, Action<object?> setter, Func<object?> getter, ShowInMapEditorAttribute mark, (float min, float max)? range = null)
    {
        // In map files the names begin with a small letter, as in templates.
        (memberName, this.name, this.type, attribute) = (char.ToLowerInvariant(name[0]) + name[1..], PickName(name, mark.name), type, mark);
        (setValue, getValue, onChange, this.range) = (setter, getter, nobody, range);
    }

    /// <summary>
    /// Binds the same setting of several objects. It shows the value of the first one. A new value is written into all of them before any of them is
    /// told of the change.
    /// </summary>
    public PropertyBinding(IReadOnlyList<PropertyBinding>? bindings)
    {
        if (bindings is not { Count: > 0 })
            throw new ArgumentException("At-least one binding is required", nameof(bindings));
        var (first, all) = (bindings[0], bindings.ToArray());
        if (Array.Exists(all, binding => binding.type != first.type))
            throw new ArgumentException("All bindings must be same type", nameof(bindings));
        (memberName, type, attribute, range, hide) = (first.memberName, first.type, first.attribute, first.range, first.hide);
        name = $"{first.name} [{all.Length}]";
        getValue = first.getValue;
        setValue = value => Array.ForEach(all, binding => binding.setValue(value));
        onChange = () => Array.ForEach(all, binding => binding.onChange());
        parts = all;
    }

    public object? GetValue() => getValue();

    /// <summary>Whether the objects behind the setting have different values.</summary>
    public bool Differs => parts is not null && GetValues().Distinct().Count() > 1;

    public void SetValue(object? value)
    {
        setValue(value);
        onChange();
    }

    public void SetValueQuiet(object? value) => setValue(value);

    /// <summary>The value of each object behind the setting.</summary>
    public object?[] GetValues() => parts is null ? [getValue()] : Array.ConvertAll(parts, part => part.getValue());

    /// <summary>Sets the values of all objects behind the setting, in the order of <see cref="GetValues"/>.</summary>
    public void SetValues(object?[] values)
    {
        if (parts is null)
            setValue(values[0]);
        else
            for (var i = 0; i < parts.Length; i++)
                parts[i].setValue(values[i]);
        onChange();
    }

    public static string PickName(string fromType, string fromAttribute) => TitleCase(fromAttribute.Length > 0 ? fromAttribute : fromType);

    /// <summary>Writes the name of a member as words: "maxHealth" becomes "Max Health".</summary>
    public static string TitleCase(string text)
    {
        var title = new StringBuilder();
        var before = ' ';
        foreach (var letter in text)
        {
            if (char.IsUpper(letter) && char.IsLower(before))
                title.Append(' ');
            title.Append(before == ' ' ? char.ToUpperInvariant(letter) : letter);
            before = letter;
        }
        return title.ToString();
    }

    public static Action SetupOnChange(object? target) => target is IPropertyChangeNotify owner ? owner.OnPropertyChanged : nobody;
}
