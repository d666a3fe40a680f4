namespace Game;

/// <summary>
/// Lists the settings of one component that are saved in map files, and converts them to text and back. These are the members that the component's
/// own class declares, and its name.
/// </summary>
public class GoPropertyProvider : PropertyProvider
{
    /// <summary>What is needed to read settings from text: the map's materials, which are referred to by name.</summary>
    public sealed record DeserializeContext(MaterialList materialList);

    private Component? target;
    private bool isAsked;

    public void SetTarget(Component target)
    {
        if (this.target)
            Log.Error("Target already set");
        else if (isAsked)
            Log.Error("Bindings already created");
        else
            this.target = target;
    }

    /// <summary>The settings in the form in which they are saved in a map file.</summary>
    public List<KeyValueDataV1> Save() => [.. (GetBindings() ?? []).Select(binding => new KeyValueDataV1 { key = binding.memberName, value = Serialize(binding) })];

    /// <summary>Sets the values from a map file. A setting whose text cannot be read keeps its value, and unknown names are ignored.</summary>
    public void Apply(IEnumerable<KeyValueDataV1> properties, DeserializeContext context)
    {
        foreach (var binding in GetBindings() ?? [])
            foreach (var property in properties)
                if (property.key == binding.memberName)
                    Deserialize(binding, property.value, context);
    }

    public static string Serialize(PropertyBinding binding) => PropertyText.Write(binding.GetValue(), binding.type);

    /// <summary>Sets a setting from its text. Returns false if the text cannot be read.</summary>
    public static bool Deserialize(PropertyBinding binding, string text, DeserializeContext context)
    {
        if (PropertyText.Read(text, binding.type, context.materialList) is not { } value)
            return false;
        binding.SetValue(value);
        return true;
    }

    protected override PropertyBinding[]? CreateBindings()
    {
        if (!target)
        {
            Log.Error("Target not set");
            return null;
        }
        isAsked = true;
        return Sorted(EditableMember.Of(target.GetType()).Where(member => PropertyText.Knows(member.Type)).Select(member => CreateBinding(target, member)));
    }

    private protected virtual PropertyBinding CreateBinding(Component target, EditableMember member) => new(target, member);
}
