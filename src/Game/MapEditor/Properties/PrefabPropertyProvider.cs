namespace Game;

/// <summary>
/// As <see cref="GoPropertyProvider"/>, for objects of which the editor has only a visible copy: the template gives the first values, and
/// what the author chooses is kept here, for the file.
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
