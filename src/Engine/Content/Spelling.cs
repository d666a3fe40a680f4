using System.Reflection;

namespace Engine;

/// <summary>Suggests the right name when somebody has mistyped one, for use in error messages.</summary>
internal static class Spelling
{
    /// <summary>The largest number of names that a message lists completely. Longer lists would distract from the mistake.</summary>
    private const int fewNames = 12;
    /// <summary>The greatest length of a wrong name that is still compared with the right ones: with longer texts this would take for ever.</summary>
    private const int longestName = 100;

    /// <summary>
    /// A suggestion to append to a message about a wrong name: the most similar name, or nothing if none is similar. For a path, only the
    /// length of its last part decides how many typing errors are allowed.
    /// </summary>
    public static string Nearest(string wrong, IEnumerable<string> names) =>
        wrong.Length <= longestName && names.MinBy(name => Distance(wrong, name)) is { } nearest && Distance(wrong, nearest) <= (Path.GetFileName(wrong).Length + 3) / 4 ? $"; did you mean \"{nearest}\"?" : "";

    /// <summary>
    /// Like <see cref="Nearest"/>, for the name of a field of a type. If none is similar and the type has few fields, it lists them all.
    /// </summary>
    public static string NearestField(string wrong, Type type)
    {
        var all = FieldsOf(type).Distinct().ToArray();
        return Nearest(wrong, all) is { Length: > 0 } nearest ? nearest : all.Length is > 0 and <= fewNames ? $"; it has {string.Join(", ", all)}" : "";
    }

    /// <summary>The names of a type's fields, as templates write them.</summary>
    private static IEnumerable<string> FieldsOf(Type type)
    {
        const BindingFlags open = BindingFlags.Instance | BindingFlags.Public;
        var properties = type.GetProperties(open).Where(property => property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0 && IsSetting(property));
        return from field in type.GetFields(open).Where(field => !field.IsInitOnly).Concat<MemberInfo>(properties)
               where !field.IsDefined(typeof(StateAttribute))
               select char.ToLowerInvariant(field.Name[0]) + field.Name[1..];
    }

    /// <summary>Whether a property keeps a value: templates cannot set those that only work one out.</summary>
    private static bool IsSetting(PropertyInfo property) =>
        property.IsDefined(typeof(SettingAttribute)) || property.DeclaringType!.GetFields(BindingFlags.Instance | BindingFlags.NonPublic)
            .Any(field => field.Name == $"<{property.Name}>k__BackingField" || field.Name.Equals(property.Name, StringComparison.OrdinalIgnoreCase));

    /// <summary>How many letters must be changed, added or removed to turn one name into the other. Upper and lower case do not matter.</summary>
    private static int Distance(string one, string other)
    {
        var row = Enumerable.Range(0, other.Length + 1).ToArray();
        for (var i = 1; i <= one.Length; i++)
        {
            (var corner, row[0]) = (row[0], i);
            for (var j = 1; j <= other.Length; j++)
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (char.ToLowerInvariant(one[i - 1]) == char.ToLowerInvariant(other[j - 1]) ? 0 : 1)));
        }
        return row[^1];
    }
}
