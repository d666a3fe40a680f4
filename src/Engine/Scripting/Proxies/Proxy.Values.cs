using System.Collections;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using MoonSharp.Interpreter;

namespace Engine;

/// <summary>Converts values between scripts and the game. The generated code picks the method for each type.</summary>
public abstract partial class Proxy
{
    // The methods "Of..." turn a value of the game into one for scripts. The interpreter copies values that aren't sealed, which costs
    // time.
    public static DynValue Of(double value) => Sealed(DynValue.NewNumber(value));
    public static DynValue Of(bool value) => value ? DynValue.True : DynValue.False;
    public static DynValue Of(string? value) => value is null ? DynValue.Nil : Sealed(DynValue.NewString(value));
    public static DynValue OfValue<T>(T value) where T : struct => Sealed(UserData.Create(value, ProxyOf<T>.It));
    public static DynValue OfEnum<T>(T value) where T : struct, Enum => ProxyOf<T>.It is { } proxy ? proxy.New(value) : Of(Convert.ToDouble(value));
    public static DynValue OfObject<T>(T? value) where T : class => value is null ? DynValue.Nil : (ProxyOf<T>.It ?? Nearest(value.GetType()))?.New(value) ?? DynValue.Nil;

    /// <summary>Converts a value whose type is known only now. Each script gets a copy of its own, which it may change.</summary>
    public static DynValue OfAny(Script script, object? value) => value switch
    {
        null => DynValue.Nil,
        DynValue lua => lua,
        bool truth => Of(truth),
        string text => Of(text),
        IConvertible number and not Enum => Of(number.ToDouble(null)),
        IEnumerable items when Nearest(value.GetType()) is null => Table(script, items.Cast<object?>(), static (script, item) => OfAny(script, item)),
        ValueType => Nearest(value.GetType()) switch { null => DynValue.Nil, EnumProxy choice => choice.New(value), var proxy => Sealed(UserData.Create(RuntimeHelpers.GetObjectValue(value), proxy)) },
        _ => Nearest(value.GetType())?.New(value) ?? DynValue.Nil,
    };

    public static DynValue Table<T>(Script script, IEnumerable<T>? items, Func<Script, T, DynValue> hand)
    {
        if (items is null)
            return DynValue.Nil;
        var table = new Table(script);
        var count = 0;
        foreach (var item in items)
            table.Set(++count, hand(script, item));
        return DynValue.NewTable(table);
    }

    protected static DynValue Several(DynValue[] results) => DynValue.NewTuple(results);

    private protected static DynValue Sealed(DynValue value)
    {
        IsReadOnly(value) = true;
        return value;
    }

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "m_ReadOnly")]
    private static extern ref bool IsReadOnly(DynValue value);

    // The methods from here on turn a value that a script has passed into one for the game.
    protected static double AnyNumber(DynValue value, string name) => value.Type == DataType.Number ? value.Number : throw Wrong(value, name, "number");

    protected static double Number(DynValue value, string name) => AnyNumber(value, name) is var number && !double.IsNaN(number) ? number : throw Wrong(value, name, "number");

    /// <summary>Takes a value that consists of numbers, such as a vector; each of them must be finite.</summary>
    protected static T Numbers<T>(DynValue value, string name) where T : unmanaged
    {
        var it = InPlace<T>(value, name);
        foreach (var number in MemoryMarshal.Cast<T, float>(new ReadOnlySpan<T>(in it)))
            if (!float.IsFinite(number))
                throw new ScriptRuntimeException($"argument '{name}' has a part that is no number: {it}");
        return it;
    }

    protected static string? Text(DynValue value, string name) => value.IsNil() ? null : value.CastToString() ?? throw Wrong(value, name, "text");

    protected static T Enumeration<T>(DynValue value, string name) where T : struct, Enum => GetValue(value) is T found ? found
        : value.Type == DataType.Number ? (T)Enum.ToObject(typeof(T), (long)value.Number) : throw Wrong(value, name, NameOf(typeof(T)));

    /// <summary>Gives access to the script's own copy of a value, so that it can be changed there.</summary>
    protected static ref T InPlace<T>(DynValue value, string name) where T : struct
    {
        if (GetValue(value) is T)
            return ref Unsafe.Unbox<T>(GetValue(value)!);
        throw Wrong(value, name, NameOf(typeof(T)));
    }

    /// <summary>Gives access to the value on which a method was called.</summary>
    protected static ref T SelfInPlace<T>(CallbackArguments arguments, string member) where T : struct
    {
        if (GetValue(arguments[0]) is T)
            return ref Unsafe.Unbox<T>(GetValue(arguments[0])!);
        throw NoSelf<T>(member);
    }

    protected static ref T Unbox<T>(object it) where T : struct => ref Unsafe.Unbox<T>(it);

    protected static T? Object<T>(DynValue value, string name) where T : class
    {
        if (value.IsNil())
            return null;
        if (!IsTaken<T>(value))
            throw Wrong(value, name, NameOf(typeof(T)));
        Originals.Remember(GetValue(value));
        return (T)SeenAs<T>(GetValue(value))!;
    }

    protected static object? Anything(DynValue value) => value.Type == DataType.UserData ? GetValue(value) ?? value.UserData.Descriptor : value.ToObject();

    protected static List<T> List<T>(DynValue value, string name, Func<DynValue, string, T> take)
    {
        var table = value.Type == DataType.Table ? value.Table : throw Wrong(value, name, "table");
        var items = new List<T>(table.Length);
        for (var i = 1; i <= table.Length; i++)
            items.Add(take(table.Get(i), $"{name}[{i}]"));
        return items;
    }

    /// <summary>Whether an argument can be passed to a parameter of this type: decides between several forms of a function.</summary>
    protected static bool Fits<T>(DynValue value, bool isNilFine)
    {
        if (value.IsNil())
            return isNilFine || !typeof(T).IsValueType || Nullable.GetUnderlyingType(typeof(T)) is not null;
        if (typeof(T) == typeof(float) || typeof(T) == typeof(double))
            return value.Type == DataType.Number;
        if (typeof(T) == typeof(int))
            return value.Type == DataType.Number && value.Number == (int)value.Number;
        if (typeof(T) == typeof(bool))
            return value.Type == DataType.Boolean;
        if (typeof(T) == typeof(string))
            return value.Type == DataType.String;
        return typeof(T).IsValueType ? GetValue(value) is T || typeof(T).IsEnum && value.Type == DataType.Number : IsTaken<T>(value);
    }

    protected static bool FitsTable(DynValue value, bool isNilFine) => value.Type == DataType.Table || isNilFine && value.IsNil();

    protected static ScriptRuntimeException NoForm(string name, CallbackArguments arguments) =>
        new($"no form of '{name}' takes ({string.Join(", ", arguments.GetArray().Select(value => value.UserData?.Descriptor.Name ?? value.Type.ToLuaTypeString()))})");

    private static bool IsTaken<T>(DynValue value) => SeenAs<T>(GetValue(value)) is T found
        && (ProxyOf<T>.It is null || !ReferenceEquals(found, GetValue(value)) || value.UserData.Descriptor is Proxy proxy && proxy.IsTakenAs(typeof(T)));

    private static ScriptRuntimeException Wrong(DynValue value, string name, string wanted) => new(value.IsNil() ? $"argument '{name}' is nil" : $"argument '{name}' is no {wanted}");

    private protected static ScriptRuntimeException NoSelf<T>(string member) => new($"call '{member}' with a colon, on a {NameOf(typeof(T))}");

    private static string NameOf(Type type) => byType.TryGetValue(type, out var proxy) ? proxy.Name : type.Name;
}
