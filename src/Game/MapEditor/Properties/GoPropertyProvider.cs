namespace Game;

/// <summary>
/// Lists the settings of one component that map files keep, and converts them to text and back. Only members that the component itself
/// declares are listed, and its name.
/// </summary>
public class GoPropertyProvider : PropertyProvider
{
    /// <summary>The data that settings need to be read from text: the map's materials, which a text refers to by name.</summary>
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

    /// <summary>The settings as a map file keeps them.</summary>
    public List<KeyValueDataV1> Save() => [.. (GetBindings() ?? []).Select(binding => new KeyValueDataV1 { key = binding.memberName, value = Serialize(binding) })];

    /// <summary>Sets what a map file says. A setting stays as it is if its text cannot be read, and unknown names are ignored.</summary>
    public void Apply(IEnumerable<KeyValueDataV1> properties, DeserializeContext context)
    {
        foreach (var binding in GetBindings() ?? [])
            foreach (var property in properties)
                if (property.key == binding.memberName)
                    Deserialize(binding, property.value, context);
    }

    public static string Serialize(PropertyBinding binding) => PropertyText.Write(binding.GetValue(), binding.type);

    /// <summary>Sets a setting to the value that a text stands for. Returns false if the text cannot be read.</summary>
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
