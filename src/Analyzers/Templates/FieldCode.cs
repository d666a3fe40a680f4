using System.Collections.Generic;
using System.Linq;
using System.Text;
using Microsoft.CodeAnalysis;

namespace Analyzers;

/// <summary>
/// Writes the C# code for the fields of a component: for each type, the expression that reads a value from a template and the one that
/// copies it. Records that it meets on the way are remembered, and get methods of their own at the end.
/// </summary>
internal sealed class FieldCode(INamedTypeSymbol component)
{
    private readonly List<INamedTypeSymbol> records = [];
    private readonly HashSet<ITypeSymbol> underWay = new(SymbolEqualityComparer.Default);

    public void WriteFields(StringBuilder text, string type, IReadOnlyList<Member> members, string? parent)
    {
        text.Append($"    public static bool Set({type} target, string field, global::Engine.FieldValue value)\n    {{\n");
        WriteCases(text, members, parent is null ? "false" : $"{parent}.Set(target, field, value)");
        text.Append($"    }}\n\n    public static void Copy({type} from, {type} to)\n    {{\n");
        if (parent is not null)
            text.Append($"        {parent}.Copy(from, to);\n");
        foreach (var member in members)
            if (Read(member.Type, "") is not null)
                text.Append($"        to.@{member.Name} = {(member.IsShared ? null : Copy(member.Type, "from.@" + member.Source, Present(member, component))) ?? "from.@" + member.Source};\n");
        text.Append("    }\n");
    }

    public void WriteRecords(StringBuilder text)
    {
        for (var i = 0; i < records.Count; i++)
        {
            var type = records[i].Spelled();
            var members = Members.OfWhole(records[i]).ToList();
            text.Append($"\n    private static bool Set{i}(ref {type} target, string field, global::Engine.FieldValue value)\n    {{\n");
            WriteCases(text, members, "false");
            text.Append($"    }}\n\n    private static {type} Copy{i}({type} from, {type} to)\n    {{\n");
            text.Append(records[i].IsValueType ? "        to = from;\n" : $"        to ??= new {type}();\n");
            foreach (var member in members)
            {
                var copy = member.IsShared || Read(member.Type, "") is null ? null : Copy(member.Type, "from.@" + member.Source, Present(member, records[i]));
                if (copy is not null || records[i].IsReferenceType && !IsDelegate(member.Type))
                    text.Append($"        to.@{member.Name} = {copy ?? "from.@" + member.Source};\n");
            }
            text.Append("        return to;\n    }\n");
        }
    }

    /// <summary>
    /// The C# expression that makes the help for authors on a type. The fields of its base classes are listed, too. But a base class that has
    /// a help of its own, or many fields, is only named: its fields would bury the type's own.
    /// </summary>
    public string Help(INamedTypeSymbol type, string group)
    {
        const int many = 10;
        var (fields, above) = ("", "");
        for (var at = type; above.Length == 0 && !SymbolEqualityComparer.Default.Equals(at, component); at = at.BaseType!)
        {
            var own = Members.Of(at).ToList();
            if (own.Count > 0 && (own.Count > many || at.Has("ForAuthorsAttribute")) && !SymbolEqualityComparer.Default.Equals(at, type))
                above = at.Name;
            else
                fields += Help(own, at);
        }
        return $"new(\"{group}\", \"{type.Summary()}\", \"{above}\", [{fields}])";
    }

    private string Help(IEnumerable<Member> members, INamedTypeSymbol owner) => string.Concat(members.Where(member => Read(member.Type, "") is not null).Select(member =>
    {
        var (summary, parts) = (owner.GetMembers(member.Name)[0].Summary(), "");
        if (member.Type is INamedTypeSymbol record && record.Has("ForAuthorsAttribute") && !IsEngineObject(record))
            (summary, parts) = (summary.Or(record.Summary()), $", [{Help(Members.Of(record), record)}]");
        return $"new(\"{Small(member.Name)}\", typeof({member.Type.WithNullableAnnotation(NullableAnnotation.None).Spelled()}), \"{summary}\"{parts}), ";
    }));

    private void WriteCases(StringBuilder text, IReadOnlyList<Member> members, string otherwise)
    {
        text.Append("        switch (field)\n        {\n");
        foreach (var member in members)
            if (Read(member.Type, Current(member)) is { } read)
                text.Append($"            {Labels(member.Name, members)} target.@{member.Name} = {(member.IsContentName ? "value.ContentName()" : read)}; return true;\n");
        text.Append($"            default: return {otherwise};\n        }}\n");
    }

    /// <summary>
    /// The C# expression for the value that a field has before the template's values are put into it. For a shared record this is a copy:
    /// otherwise a template that is built on another one would change the other's record.
    /// </summary>
    private string Current(Member member)
    {
        var current = "target.@" + member.Name;
        return member.Type is INamedTypeSymbol { IsValueType: false, SpecialType: SpecialType.None, IsGenericType: false } type && (member.IsShared || type.Has("SharedRecordAttribute"))
            && IsOurs(type) && !IsEngineObject(type) && IsRecord(type) ? $"global::Engine.Copying.Record({current}, null, Copy{NumberOf(type)})" : current;
    }

    /// <summary>
    /// The case labels for the names by which a template can set a member. Templates write field names with a small first letter, even
    /// where the C# property has a capital.
    /// </summary>
    private static string Labels(string name, IReadOnlyList<Member> members)
    {
        var small = Small(name);
        return small == name || members.Any(member => member.Name == small) ? $"case \"{name}\":" : $"case \"{name}\": case \"{small}\":";
    }

    private static string Small(string name) => char.ToLowerInvariant(name[0]) + name.Substring(1);

    /// <summary>The C# expression that makes a value of this type from "value", or null when templates cannot hold it.</summary>
    private string? Read(ITypeSymbol type, string current)
    {
        var name = type.WithNullableAnnotation(NullableAnnotation.None).Spelled();
        switch (type.SpecialType)
        {
            case SpecialType.System_String: return "value.Text()";
            case SpecialType.System_Boolean: return "value.Bool()";
            case >= SpecialType.System_SByte and <= SpecialType.System_Double: return $"value.Number<{name}>()";
        }
        if (type.TypeKind == TypeKind.Enum)
            return $"value.Enum<{name}>()";
        if (type is IArrayTypeSymbol { Rank: 1 } array)
            return Read(array.ElementType, "") is { } item ? $"value.Array<{array.ElementType.Spelled()}>(static value => {item})" : null;
        if (type is not INamedTypeSymbol named || named.TypeKind is not (TypeKind.Class or TypeKind.Struct) || named.SpecialType == SpecialType.System_Object)
            return null;
        if (named.IsGenericType)
            return ReadGeneric(named);
        if (named.ContainingNamespace.ToDisplayString() is "System.Numerics" || named.ContainingNamespace.Name == "Engine" && named.Name is "Color" or "Rect" or "Bounds" or "Curve" or "LateTemplate")
            return named.Name is "Vector2" or "Vector3" or "Vector4" or "Quaternion" or "Color" or "Rect" or "Bounds" or "Curve" or "LateTemplate" ? $"value.{named.Name}()" : null;
        if (IsEngineObject(named))
            return $"value.Reference<{name}>()";
        if (!IsOurs(named))
            return null;
        if (!IsRecord(named))
            return named.IsValueType ? null : $"value.Asset<{name}>()";
        var number = NumberOf(named);
        return named.IsValueType ? $"value.Record<{name}>({current.Or($"new {name}()")}, Set{number})" : $"value.Record<{name}>({current.Or("default")}, static () => new {name}(), Set{number})";
    }

    private string? ReadGeneric(INamedTypeSymbol type)
    {
        var arguments = type.TypeArguments;
        var first = Read(arguments[0], "");
        if (first is null)
            return null;
        if (type.OriginalDefinition.SpecialType == SpecialType.System_Nullable_T)
            return $"value.IsNone ? default({type.Spelled()}) : {first}";
        if (type.ContainingNamespace.ToDisplayString() != "System.Collections.Generic")
            return null;
        if (type.Name == "List")
            return $"value.List<{arguments[0].Spelled()}>(static value => {first})";
        if (type.Name == "Dictionary" && Read(arguments[1], "") is { } second)
            return $"value.Dictionary<{arguments[0].Spelled()}, {arguments[1].Spelled()}>(static value => {first}, static value => {second})";
        return null;
    }

    /// <summary>
    /// The C# expression for the record that a copied component has already made for this member, to be filled instead of a new one; "null"
    /// if there is none.
    /// </summary>
    private static string Present(Member member, INamedTypeSymbol owner) => member.IsBornWithOne && owner.IsReferenceType ? "to.@" + member.Name : "null";

    /// <summary>The C# expression that copies a value, or null when handing it on is enough.</summary>
    /// <param name="to">The expression for a record that is filled instead of a new one, or "null".</param>
    private string? Copy(ITypeSymbol type, string from, string to)
    {
        if (type is IArrayTypeSymbol array)
            return $"global::Engine.Copying.Array({from}, {Lambda(array.ElementType)})";
        if (type is not INamedTypeSymbol named || named.TypeKind is not (TypeKind.Class or TypeKind.Struct) || named.SpecialType != SpecialType.None)
            return null;
        if (named.IsGenericType)
            return named.Name switch
            {
                "List" => $"global::Engine.Copying.List({from}, {Lambda(named.TypeArguments[0])})",
                "Dictionary" => $"global::Engine.Copying.Dictionary({from}, {Lambda(named.TypeArguments[1])})",
                _ => null,
            };
        if (IsEngineObject(named))
            return $"global::Engine.Copying.Twin({from})";
        if (!IsOurs(named) || named.Name is "Color" or "Rect" or "Bounds" or "Curve" || !IsRecord(named) || named.Has("SharedRecordAttribute"))
            return null;
        if (!named.IsValueType)
            return $"global::Engine.Copying.Record({from}, {to}, Copy{NumberOf(named)})";
        return HoldsMore(named) ? $"Copy{NumberOf(named)}({from}, default)" : null;
    }

    private string Lambda(ITypeSymbol type) => Copy(type, "value", "null") is { } copy ? $"static value => {copy}" : "null";

    /// <summary>Whether a struct must be copied field by field, because one of its fields needs a copy of its own.</summary>
    private bool HoldsMore(INamedTypeSymbol type)
    {
        if (!underWay.Add(type))
            return false;
        var more = Members.OfWhole(type).Any(member => !member.IsShared && Read(member.Type, "") is not null && Copy(member.Type, "", "") is not null);
        underWay.Remove(type);
        return more;
    }

    private int NumberOf(INamedTypeSymbol record)
    {
        var number = records.FindIndex(known => SymbolEqualityComparer.Default.Equals(known, record));
        if (number >= 0)
            return number;
        records.Add(record);
        return records.Count - 1;
    }

    /// <summary>
    /// Whether objects of this type are records, which are written out in the template and copied with it. All others come from files and are
    /// shared: those marked [Asset], and those of classes with fields or properties that not everybody may set. Such a class still counts as
    /// a record if it is declared inside a component's class.
    /// </summary>
    private bool IsRecord(INamedTypeSymbol type)
    {
        if (type.IsAbstract || !type.IsReachable() || type.Has("AssetAttribute"))
            return false;
        if (type.IsValueType)
            return Members.OfWhole(type).Any();
        if (!type.HasOpenConstructor())
            return false;
        return type.ContainingType is { } outer && IsEngineObject(outer) || !HasHiddenState(type);
    }

    private static bool HasHiddenState(INamedTypeSymbol type)
    {
        for (INamedTypeSymbol? at = type; at is { SpecialType: SpecialType.None }; at = at.BaseType)
            foreach (var member in at.GetMembers())
                if (!member.IsStatic && member is IFieldSymbol { IsConst: false } field
                    && (field.AssociatedSymbol is IPropertySymbol property ? property.SetMethod?.DeclaredAccessibility != Accessibility.Public : field.DeclaredAccessibility != Accessibility.Public))
                    return true;
        return false;
    }

    private bool IsEngineObject(INamedTypeSymbol type) => type.Name != "EngineObject" && type.IsBelow(component.BaseType!);

    /// <summary>Whether a type belongs to the engine or to an assembly that is built on it.</summary>
    private bool IsOurs(INamedTypeSymbol type)
    {
        var home = component.ContainingAssembly;
        return SymbolEqualityComparer.Default.Equals(type.ContainingAssembly, home)
            || type.ContainingAssembly.Modules.First().ReferencedAssemblies.Any(name => name.Name == home.Name);
    }

    private static bool IsDelegate(ITypeSymbol type) => type.TypeKind == TypeKind.Delegate;
}

internal static class TextExtensions
{
    public static string Or(this string text, string otherwise) => text.Length > 0 ? text : otherwise;
}
