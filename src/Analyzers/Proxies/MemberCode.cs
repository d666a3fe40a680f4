/*
 * Collects generated C# text in several builders while ProxyCode hands over properties, fields and
 * groups of methods through Add. Properties and fields become cases of a switch; methods become a
 * function kept in a static field, and a case that returns it. ToString puts the builders together
 * as overrides for the proxy class, so it must come after the last Add. Facts grows alongside and
 * is read separately.
 */
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.CodeAnalysis;

namespace Analyzers;

/// <summary>Writes the C# code by which scripts find and call the members of one type, member by member.</summary>
internal sealed class MemberCode(string home, ITypeSymbol? target, bool isMaths)
{
    /// <summary>
    /// All but functions hold only switch cases, which Switch wraps into a method later. The field
    /// functions holds whole declarations and goes into the class as it is.
    /// </summary>
    private readonly StringBuilder get = new(), set = new(), getStatic = new(), meta = new(), functions = new();
    private readonly bool isValue = target?.IsValueType == true;

    /// <summary>Generated code that lists the type's members for the authors' reference: one line for each overload of a member.</summary>
    public StringBuilder Facts { get; } = new();

    /// <summary>
    /// The argument that passes the target on. A value type goes by reference, so that a setter
    /// changes the script's own value and not a copy.
    /// </summary>
    private string Self => isValue ? "ref self" : "self";

    public void Add(IPropertySymbol property)
    {
        RefuseCircle(property);
        var name = ProxyCode.NameOf(property);
        // A member of an extension block is called through its static accessor with the target in
        // front, as in Home.get_x(self). A static property is read by its plain name.
        var read = property.IsStatic ? $"{home}.{property.Name}" : $"{home}.get_{property.Name}({Self})";
        (property.IsStatic ? getStatic : get).Append($"            case \"{name}\": return {ValueCode.Hand(property.Type, read)};\n");
        // Without a setter no case is written, and the generated Set or SetStatic answers false
        // for the name.
        if (property.SetMethod is not null)
        {
            var value = ValueCode.Take(property.Type, "value", "value", isMaths);
            if (property.IsStatic)
                setStatic.Append($"            case \"{name}\": {home}.{property.Name} = {value}; return true;\n");
            else
                set.Append($"            case \"{name}\": {home}.set_{property.Name}({Self}, {value}); return true;\n");
        }
        AddFact(property, name, property.Type, property.SetMethod is not null, []);
    }

    private readonly StringBuilder setStatic = new();

    public void Add(IFieldSymbol field)
    {
        // A field is only ever offered for reading, under its own name and without a target.
        getStatic.Append($"            case \"{field.Name}\": return {ValueCode.Hand(field.Type, $"{home}.{field.Name}")};\n");
        AddFact(field, field.Name, field.Type, false, []);
    }

    /// <summary>Writes one function for all forms (overloads) of a name. When it is called, it takes the first form that fits.</summary>
    public void Add(List<IMethodSymbol> forms, string name, bool isStatic)
    {
        // The prefix keeps a static and an instance function of the same name apart in the
        // generated class.
        var function = $"{(isStatic ? "s" : "f")}_{name}";
        // Static names that begin with two underscores, "__call" among them, are answered by Meta
        // and not by GetStatic.
        var isMeta = isStatic && name.StartsWith("__");
        (isMeta ? meta : isStatic ? getStatic : get).Append($"            case \"{name}\": return {function};\n");
        // A constructor is called with the type itself in front.
        var skip = isStatic && name != "__call" ? 0 : 1;
        functions.Append($"\n    private static readonly DynValue {function} = Function(\"{name}\", static (script, a) =>\n    {{\n");
        if (!isStatic)
            functions.Append(isValue ? $"        ref var self = ref SelfInPlace<{target!.Spelled()}>(a, \"{name}\");\n" : $"        var self = Self(a, \"{name}\");\n");
        var isOnly = forms.Count == 1;
        // Checked only for a single form: among several, "self.name" in the text may mean another
        // form, which the search cannot tell.
        if (isOnly)
            RefuseCircle(forms[0]);
        // If no form fits, the function tries all of them again and lets nil pass for anything: the form that fits then can say which
        // argument must not be nil.
        if (!isOnly)
            functions.Append("        for (var isNilFine = false; ; isNilFine = true)\n        {\n");
        // The order of the forms counts, since the generated code returns from the first one that
        // fits.
        foreach (var form in forms)
        {
            WriteForm(form, isStatic, skip, isOnly);
            AddFact(form, name, form.ReturnType, false, form.Parameters);
        }
        // The throw ends the second round. Without it the generated loop would go round for ever
        // when nothing fits.
        functions.Append(isOnly ? "    });\n" : $"            if (isNilFine)\n                throw NoForm(\"{name}\", a);\n        }}\n    }});\n");
    }

    private void WriteForm(IMethodSymbol form, bool isStatic, int skip, bool isOnly)
    {
        var arguments = new List<string>();
        if (!isStatic)
            arguments.Add(Self);
        // Only too many arguments rule a form out by number. An instance method with two
        // parameters gives "a.Count <= 3", as the target takes the first place.
        var fits = new StringBuilder($"a.Count <= {form.Parameters.Length + skip}");
        foreach (var parameter in form.Parameters)
        {
            var value = $"a[{parameter.Ordinal + skip}]";
            var take = ValueCode.Take(parameter.Type, value, parameter.Name, isMaths);
            // A ref parameter needs the place where the script's value lies, so this replaces the
            // plain conversion made above.
            if (parameter.RefKind == RefKind.Ref)
                take = $"ref InPlace<{parameter.Type.Spelled()}>({value}, \"{parameter.Name}\")";
            else if (parameter.IsOptional)
                take = $"{value}.IsNil() ? {ValueCode.Default(parameter)} : {take}";
            arguments.Add(take);
            // Fits may give null, and then the argument is not tested. For an optional or nullable
            // parameter nil passes in the first round too: "(a[1].IsNil() || question)".
            if (ValueCode.Fits(parameter.Type, value) is { } question)
                fits.Append(parameter.IsOptional || parameter.Type.OriginalDefinition.SpecialType == SpecialType.System_Nullable_T ? $" && ({value}.IsNil() || {question})" : $" && {question}");
        }
        var call = $"{home}.{form.Name}({string.Join(", ", arguments)})";
        var pad = "        ";
        // A single form is called without the test, so that its own conversions deal with a wrong
        // argument.
        if (!isOnly)
        {
            functions.Append($"            if ({fits})\n");
            pad = "                ";
        }
        // The braces keep call and return together under the if that may stand before them.
        functions.Append(form.ReturnsVoid ? $"{pad}{{ {call}; return DynValue.Void; }}\n" : $"{pad}return {ValueCode.Hand(form.ReturnType, call)};\n");
    }

    private void AddFact(ISymbol member, string name, ITypeSymbol type, bool canSet, IEnumerable<IParameterSymbol> parameters)
    {
        var kind = member is IMethodSymbol ? "Function" : canSet ? "Changeable" : "Readable";
        // Each parameter ends with a comma and a space; the last two characters are cut off below.
        // Without parameters the list is empty, and its leading comma is left out too.
        var list = string.Concat(parameters.Select(parameter => $"new global::Engine.ProxyParameter(\"{parameter.Name}\", typeof({ValueCode.Plain(parameter.Type)}), {(parameter.IsOptional ? "true" : "false")}), "));
        Facts.Append($"        new(\"{name}\", global::Engine.ProxyMemberKind.{kind}, {(member.IsStatic ? "true" : "false")}, typeof({ValueCode.Plain(type)}), \"{Summary(member)}\"{(list.Length > 0 ? ", " + list.Substring(0, list.Length - 2) : "")}),\n");
    }

    /// <summary>
    /// Refuses a declaration that would call itself for ever. In "name => self.name", the right side means the type's own member. If the type
    /// has none that this code may use, it means the declaration itself.
    /// </summary>
    private void RefuseCircle(ISymbol member)
    {
        // Searches the source text of the declaration for whole words: for "size" it finds
        // "self.size" but not "self.sizeMax".
        var asksItself = !member.IsStatic && member.DeclaringSyntaxReferences.Any(place => Regex.IsMatch(place.GetSyntax().ToString(), $@"\bself\.{member.Name}\b"));
        // Climbs through the base types and stops at the first that has a usable member of this
        // name. Private and protected ones do not count, as the generated code's callers in the
        // declaring class cannot reach them.
        for (var type = target; asksItself && type is not null; type = type.BaseType)
            asksItself = !type.GetMembers(member.Name).Any(own => own.DeclaredAccessibility is Accessibility.Public or Accessibility.Internal or Accessibility.ProtectedOrInternal);
        // Turns an endless recursion at run time into a build error. The line break in front is
        // needed because a directive must start its own line.
        if (asksItself)
            functions.Append($"\n#error {home}.{member.Name} calls itself: {target} has no such member that it may use\n");
    }

    private static string Summary(ISymbol member)
    {
        // What the code plainly does goes before its documentation: a setter such as "set =>
        // self.Keep(value)" or a method with an empty body gets a fixed sentence.
        var text = member.DeclaringSyntaxReferences.FirstOrDefault()?.GetSyntax().ToString() ?? "";
        return member is IPropertySymbol && Regex.IsMatch(text, @"set => \w+\.Keep\(value\)") ? "Keeps its value and does nothing else."
            : member is IMethodSymbol && Regex.IsMatch(text, @"\)\s*\{\s*\}$") ? "Does nothing here." : member.Summary();
    }

    /// <summary>
    /// Get and Set need an object, so they are left out when the class declares no target.
    /// </summary>
    public override string ToString() =>
        (target is null ? "" : Switch("DynValue Get(Script script, object it, string name)", get, "null", true) + Switch("bool Set(object it, string name, DynValue value)", set, "false", true))
        + Switch("DynValue GetStatic(Script script, string name)", getStatic, "null") + Switch("bool SetStatic(string name, DynValue value)", setStatic, "false")
        + Switch("DynValue Meta(string name)", meta, "null") + functions;

    private string Switch(string head, StringBuilder cases, string otherwise, bool hasSelf = false)
    {
        // With no cases no override is written, and the base class answers.
        if (cases.Length == 0)
            return "";
        // For a value type the reference points into the box itself, so what a setter changes
        // stays in the object the script holds.
        var self = !hasSelf ? "" : isValue ? $"        ref var self = ref Unbox<{target!.Spelled()}>(it);\n" : $"        var self = ({target!.Spelled()})it;\n";
        return $"    protected override {head}\n    {{\n{self}        switch (name)\n        {{\n{cases}            default: return {otherwise};\n        }}\n    }}\n\n";
    }
}
