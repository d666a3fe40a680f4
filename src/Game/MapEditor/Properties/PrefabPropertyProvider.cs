namespace Game;

/// <summary>
/// Like <see cref="GoPropertyProvider"/>, but for objects that the editor shows only as a stand-in: the template gives the first values, and
/// the author's changes are kept here until the map is saved.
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
