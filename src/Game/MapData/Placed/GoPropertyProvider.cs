using System.Reflection;

namespace Game;

/// <summary>Gives a component of a placed thing the settings that its author wrote into the map. Only what the component itself declares can be set, and its name.</summary>
public sealed class GoPropertyProvider : Component
{
    private Component? target;

    public void SetTarget(Component target)
    {
        if (this.target)
            Log.Error("Target already set");
        else
            this.target = target;
    }

    /// <summary>Unknown names and texts that cannot be read leave the setting as it is.</summary>
    public void Apply(IEnumerable<KeyValueDataV1> properties, MaterialList materials)
    {
        if (!target)
        {
            Log.Error("Target not set");
            return;
        }
        foreach (var property in properties)
            if (property.key == "name")
                target.Object.Name = property.value;
            else if (Find(property.key) is { } member && PropertyText.Read(property.value, TypeOf(member), materials) is { } value)
            {
                if (member is FieldInfo field)
                    field.SetValue(target, value);
                else
                    ((PropertyInfo)member).SetValue(target, value);
                (target as IPropertyChangeNotify)?.OnPropertyChanged();
            }
    }

    private MemberInfo? Find(string name) => target!.GetType().GetMember(name, MemberTypes.Field | MemberTypes.Property, BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
        .FirstOrDefault(member => !member.IsDefined(typeof(StateAttribute)) && member is FieldInfo { IsInitOnly: false } or PropertyInfo { CanRead: true, CanWrite: true });

    private static Type TypeOf(MemberInfo member) => member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;
}
