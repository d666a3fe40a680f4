namespace Game;

/// <summary>
/// Like <see cref="GoPropertyProvider"/>, but for objects that the editor shows only as a stand-in: default values come from the template,
/// and the author's changes are kept here until they are saved with the map.
/// </summary>
public sealed class PrefabPropertyProvider : GoPropertyProvider
{
    private readonly Dictionary<string, object?> values = [];

    private protected override PropertyBinding CreateBinding(Component target, EditableMember member)
    {
        values[member.Name] = member.Get(target);
        return new(member, value => values[member.Name] = value, () => values[member.Name]);
    }
}
