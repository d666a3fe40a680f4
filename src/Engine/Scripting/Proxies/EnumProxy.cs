/*
 * Exposes an enumeration to Lua: GetStatic resolves a name to a flag function or a member, and New
 * wraps each value once, then reuses that wrapper from its dictionary. The flag functions work on
 * the values as 64-bit integers.
 */
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>Makes an enumeration available to scripts. Its values can be compared with each other, but not with numbers.</summary>
public abstract class EnumProxy(string name, Type type) : Proxy(name, type);

/// <summary>Makes the enumeration <typeparamref name="T"/> available to scripts.</summary>
public sealed class EnumProxy<T> : EnumProxy where T : struct, Enum
{
    private readonly Dictionary<T, DynValue> values = [];

    public EnumProxy(string name) : base(name, typeof(T)) => ProxyOf<T>.It = this;

    public override ProxyMember[] Members => [.. Enum.GetNames<T>().Select(name => new ProxyMember(name, ProxyMemberKind.Readable, true, typeof(T), ""))];

    /// <summary>
    /// Unboxing throws on null or on a value of another type.
    /// </summary>
    public override DynValue New(object? value) => values.TryGetValue((T)value!, out var known) ? known : values[(T)value!] = Sealed(UserData.Create(value, this));

    /// <summary>
    /// TryParse also accepts numeric text such as "64", so IsDefined turns down numbers that no
    /// member has.
    /// </summary>
    protected override DynValue? GetStatic(Script script, string name) => name switch
    {
        "flagsOr" => or,
        "flagsAnd" => and,
        "hasAll" => hasAll,
        _ => Enum.TryParse<T>(name, out var value) && Enum.IsDefined(value) ? New(value) : null,
    };

    /// <summary>
    /// With 6 and 2, hasAll compares 6 &amp; 2 = 2 with 2 and is true; with 4 and 6 it gets 4, so
    /// false. An empty second set always gives true.
    /// </summary>
    private static readonly DynValue or = Combining("flagsOr", static (a, b) => a | b), and = Combining("flagsAnd", static (a, b) => a & b),
        hasAll = Function("hasAll", static (_, a) => Of((Bits(a[0]) & Bits(a[1])) == Bits(a[1])));

    private static DynValue Combining(string name, Func<long, long, long> combine) =>
        Function(name, (_, a) => OfEnum((T)Enum.ToObject(typeof(T), combine(Bits(a[0]), Bits(a[1])))));

    /// <summary>
    /// Throws an overflow for unsigned values above the range of long.
    /// </summary>
    private static long Bits(DynValue value) => Convert.ToInt64(Enumeration<T>(value, "flags"));
}
