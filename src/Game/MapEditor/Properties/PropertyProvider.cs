namespace Game;

/// <summary>Lists the settings of a thing that the author of a map can change. The list is made once, and always returns the same bindings.</summary>
public class PropertyProvider : Component
{
    private PropertyBinding[]? bindings;

    public PropertyBinding[]? GetBindings() => bindings ??= CreateBindings();

    protected virtual PropertyBinding[]? CreateBindings() => Sorted(Object.GetAllInChildren<IPropertyContainer>().SelectMany(CreateBindings));

    public void SetValue(string memberName, object? value)
    {
        foreach (var binding in GetBindings() ?? [])
            if (binding.memberName == memberName)
            {
                binding.SetValue(value);
                return;
            }
        Log.Error("Unable to find property: " + memberName);
    }

    public static void CopyProperties(Component from, Component to, bool notify) =>
        CopyProperties(Of(from), Of(to), notify);

    /// <summary>Copies the settings of one thing to another, where they have the same name and the same type.</summary>
    public static void CopyProperties(PropertyProvider from, PropertyProvider to, bool notify)
    {
        foreach (var source in from.GetBindings() ?? [])
            foreach (var target in to.GetBindings() ?? [])
                if (source.name == target.name && source.type == target.type)
                {
                    if (notify)
                        target.SetValue(source.GetValue());
                    else
                        target.SetValueQuiet(source.GetValue());
                }
    }

    protected static PropertyBinding[] Sorted(IEnumerable<PropertyBinding> bindings) =>
        [.. bindings.OrderBy(binding => binding.attribute.order).ThenBy(binding => binding.name, StringComparer.InvariantCulture)];

    /// <summary>The settings of one component: its members with a <see cref="ShowInMapEditorAttribute"/>.</summary>
    private static IEnumerable<PropertyBinding> CreateBindings(IPropertyContainer target) =>
        EditableMember.Of(target.GetType()).Where(member => member.Mark is not null).Select(member => new PropertyBinding(target, member));

    private static PropertyProvider Of(Component thing) => thing.GetOrCreateComponent<PropertyProvider>();
}
