using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;

namespace Forge;

/// <summary>
/// Tells whether a recipe would still make the same thing. The fingerprint covers all code of Forge that the recipe can reach, the values
/// it was given and those that it finds in tables. So a changed line about one gun makes the sounds of that gun anew, and no others.
/// </summary>
public sealed class Fingerprint
{
    private const BindingFlags all = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    /// <summary>Type in which the compiler keeps lists of numbers, each named after what it holds.</summary>
    private const string TABLES = "<PrivateImplementationDetails>";
    private static readonly Assembly forge = typeof(Fingerprint).Assembly;
    private static readonly Dictionary<short, OpCode> codes = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);
    private static readonly ILookup<MethodInfo, MethodInfo> overrides =
        forge.GetTypes().SelectMany(type => type.GetMethods(all)).Where(method => method.GetBaseDefinition() != method).ToLookup(method => method.GetBaseDefinition());
    private static readonly ConcurrentDictionary<MemberInfo, Part> parts = [];

    private readonly HashSet<MemberInfo> reached = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    private readonly StringBuilder text = new();

    /// <summary>The fingerprint's text of one method or table, and the members that it leads to.</summary>
    private sealed record Part(string Text, MemberInfo[] Next);

    public static string Of(Delegate recipe)
    {
        var given = new Fingerprint();
        given.Tell(recipe);
        var (open, found) = (new Stack<MemberInfo>(given.reached), new HashSet<MemberInfo>(given.reached));
        var texts = new List<string>();
        while (open.TryPop(out var member))
        {
            var part = parts.GetOrAdd(member, Read);
            texts.Add(part.Text);
            foreach (var next in part.Next)
                if (found.Add(next))
                    open.Push(next);
        }
        // Sorted by their text, so that a new method elsewhere does not change the order.
        texts.Sort(StringComparer.Ordinal);
        return Hash(given.text + string.Concat(texts));
    }

    private static Part Read(MemberInfo member)
    {
        var reader = new Fingerprint();
        if (member is FieldInfo table)
            reader.Tell(table.GetValue(null));
        else if (((MethodBase)member).GetMethodBody()?.GetILAsByteArray() is { } body)
            reader.Read((MethodBase)member, body);
        return new(Hash(reader.text.ToString()), [.. reader.reached]);
    }

    private static string Hash(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)));

    private void Read(MethodBase method, byte[] body)
    {
        for (var at = 0; at < body.Length;)
        {
            var code = codes[body[at] == 0xfe ? unchecked((short)(0xfe00 | body[at + 1])) : body[at]];
            at += code.Size;
            var size = code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(body, at),
                _ => 4,
            };
            text.Append(code.Value).Append(' ');
            if (code.OperandType == OperandType.InlineString)
                text.Append(method.Module.ResolveString(BitConverter.ToInt32(body, at)));
            else if (code.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineTok or OperandType.InlineType)
                Name(method.Module.ResolveMember(BitConverter.ToInt32(body, at), method.DeclaringType?.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!);
            else if (code.OperandType != OperandType.InlineSig)
                text.Append(Convert.ToHexString(body, at, size));
            at += size;
        }
    }

    /// <summary>
    /// Adds the name of a member that code uses. Those that the compiler made get none of its numbers, which a new line elsewhere would
    /// change.
    /// </summary>
    private void Name(MemberInfo member)
    {
        var isMadeByCompiler = member is MethodBase && member.Name.StartsWith('<') || member.DeclaringType is { } home && home.Name.StartsWith('<') && home.Name != TABLES;
        if (!isMadeByCompiler)
            text.Append(member.DeclaringType?.FullName).Append('.').Append(member);
        if ((member is Type type ? type : member.DeclaringType)?.Assembly != forge)
            return;
        switch (member)
        {
            case FieldInfo { IsStatic: true, IsLiteral: false } field when !isMadeByCompiler && field.DeclaringType!.Name != TABLES:
                reached.Add(field);
                break;
            case MethodBase called:
                reached.Add(called);
                if (called is MethodInfo { IsVirtual: true } open)
                    reached.UnionWith(overrides[open.GetBaseDefinition()]);
                if (called is ConstructorInfo { DeclaringType: { } steps } && steps.IsDefined(typeof(CompilerGeneratedAttribute)) && steps.IsAssignableTo(typeof(IEnumerator)))
                    reached.UnionWith(steps.GetMethods(all));       // the steps of a "yield"
                break;
        }
    }

    private void Tell(object? value)
    {
        switch (value)
        {
            case null:
                text.Append('-');
                break;
            case string or bool or IFormattable and ValueType:
                text.Append(value).Append(' ');
                break;
            case Delegate call:
                reached.Add(call.Method);
                Tell(call.Target);
                break;
            case MemberInfo member:
                text.Append(member);
                break;
            case float[] numbers:
                text.Append(Convert.ToHexString(SHA256.HashData(System.Runtime.InteropServices.MemoryMarshal.AsBytes(numbers.AsSpan()))));
                break;
            case IDictionary cache when cache.GetType().Name.StartsWith("Concurrent", StringComparison.Ordinal):
                break;      // a cache, which fills while recipes are followed
            case IEnumerable items and (Array or IList or IDictionary):
                foreach (var item in items)
                    Tell(item);
                text.Append(';');
                break;
            default:
                if (!value.GetType().IsValueType && !seen.Add(value))
                    break;
                for (var type = value.GetType(); type is not null && type != typeof(object); type = type.BaseType)
                    foreach (var field in type.GetFields(all))
                        if (!field.IsStatic)
                            Tell(field.GetValue(value));
                break;
        }
    }
}
