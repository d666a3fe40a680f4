using MoonSharp.Interpreter;
using MoonSharp.Interpreter.Interop;

namespace Engine;

/// <summary>
/// Tells the interpreter what a type that is published to scripts can do: its members, operators and constructor. The code of each type is
/// generated from its declarations, see <see cref="ProxyAttribute"/>. A script holds the object itself together with its proxy.
/// </summary>
[ProcessWide]
public abstract partial class Proxy(string name, Type proxiedType, bool isHidden = false) : IUserDataDescriptor
{
    private static readonly Dictionary<Type, Proxy> byType = [];
    private readonly ObjectCache cache = new();
    private readonly bool mayLast = typeof(EngineObject).IsAssignableFrom(proxiedType) || typeof(ILasting).IsAssignableFrom(proxiedType);

    public string Name => name;
    public Type Type => proxiedType;
    /// <summary>Whether scripts see only the types that inherit from this one, not the type itself.</summary>
    public bool IsHidden => isHidden;

    /// <summary>The proxy of the nearest published type that this one inherits from. Its members need not be declared again.</summary>
    public Proxy? Base { get; private set; }

    public abstract ProxyMember[] Members { get; }
    protected virtual bool IsCallable => false;

    protected virtual DynValue? Get(Script script, object it, string name) => null;
    protected virtual bool Set(object it, string name, DynValue value) => false;
    protected virtual DynValue? GetStatic(Script script, string name) => null;
    protected virtual bool SetStatic(string name, DynValue value) => false;
    protected virtual DynValue? Meta(string name) => null;

    /// <summary>Publishes all types. This must happen at once, as each must find the type that it inherits from.</summary>
    public static void Register(IReadOnlyList<Proxy> all)
    {
        foreach (var proxy in all)
            if (proxy.Type != typeof(NoObject))
                byType[proxy.Type] = proxy;
        foreach (var proxy in all)
            proxy.Base = Nearest(proxy.Type.BaseType);
    }

    public static Proxy? Nearest(Type? type)
    {
        for (; type is not null; type = type.BaseType)
            if (byType.TryGetValue(type, out var found))
                return found;
        return null;
    }

    /// <summary>The value by which scripts know an object: always the same one, or nil when the object is gone.</summary>
    public virtual DynValue New(object? value)
    {
        if (ObjectCache.CanRemove(value))
            return DynValue.Nil;
        if (cache.Get(value!) is { } known)
            return known;
        var made = Sealed(UserData.Create(value, this));
        cache.Add(value!, made);
        UsedObjects.Exempt(value);
        return made;
    }

    /// <summary>The object or value of the game that a script holds; null for a type, and for values of the script itself.</summary>
    public static object? GetValue(DynValue value) => value.UserData?.Object;

    public static void CleanCaches()
    {
        foreach (var proxy in byType.Values)
            proxy.cache.Clean();
    }

    /// <summary>
    /// Whether a function that wants another type accepts an object of this type. It does if that is the type itself or the nearest
    /// published type that it inherits from, but none further up.
    /// </summary>
    private bool IsTakenAs(Type wanted) => proxiedType == wanted || Base is { } above && above.Type == wanted;

    DynValue? IUserDataDescriptor.Index(Script script, object? it, DynValue index, bool isDirectIndexing)
    {
        if (index.Type != DataType.String)
            return null;
        try
        {
            if (mayLast)
                Originals.Remember(it);
            return it is null ? GetStatic(script, index.String) : Find(script, it, index.String);
        }
        catch (Exception failure) when (IsOfGame(failure))
        {
            throw Told(failure, index.String);
        }
    }

    bool IUserDataDescriptor.SetIndex(Script script, object? it, DynValue index, DynValue value, bool isDirectIndexing)
    {
        if (index.Type != DataType.String)
            return false;
        try
        {
            if (mayLast)
                Originals.Remember(it);
            if (mayLast && Originals.MustRemember(it, index.String))
                RememberValue(script, (EngineObject)it!, index.String);
            if (it is null ? SetStatic(index.String, value) : Store(it, index.String, value))
                return true;
            return (it is null ? GetStatic(script, index.String) : Find(script, it, index.String)) is null ? false : throw new ScriptRuntimeException($"'{index.String}' can only be read");
        }
        catch (Exception failure) when (IsOfGame(failure))
        {
            throw Told(failure, index.String);
        }
    }

    DynValue? IUserDataDescriptor.MetaIndex(Script script, object? it, string name) => Meta(name) ?? (name == "__call" && IsCallable ? callItself : null);

    private static readonly DynValue callItself = Function("__call", static (_, a) => a[0]);

    bool IUserDataDescriptor.IsTypeCompatible(Type type, object it) => type.IsInstanceOfType(it);

    /// <summary>The text for a value: from the "ToString" that its type publishes, otherwise from the object itself.</summary>
    string? IUserDataDescriptor.AsString(object? it) => it is null ? Name : FindOwn(null!, it, "ToString") is { } own
        ? own.Callback.ClrCallback(null, new CallbackArguments([UserData.Create(it, this)], false)).String : it.ToString();

    private DynValue? Find(Script script, object it, string name) => FindOwn(script, it, name) ?? GetStatic(script, name) ?? (name == "ToString" ? toText : null);

    private DynValue? FindOwn(Script script, object it, string name)
    {
        for (var proxy = this; proxy is not null; proxy = proxy.Base)
            if (proxy.Get(script, it, name) is { } found)
                return found;
        return it is RectTransform widget ? ProxyOf<Transform>.It?.FindOwn(script, widget.Transform, name) : null;
    }

    /// <summary>
    /// Gives the transform instead of a widget's rectangle where a transform is wanted: in the game these are two components, but for
    /// scripts they are one.
    /// </summary>
    private protected static object? SeenAs<T>(object? it) => typeof(T) == typeof(Transform) && it is RectTransform widget ? widget.Transform : it;

    private static readonly DynValue toText = Function("ToString", static (_, a) => Of(a[0].UserData?.Descriptor.AsString(a[0].UserData.Object)));

    private void RememberValue(Script script, EngineObject it, string name)
    {
        if (Find(script, it, name) is { } before)
            Originals.Remember(it, name, () => Store(it, name, before));
    }

    private bool Store(object it, string name, DynValue value)
    {
        for (var proxy = this; proxy is not null; proxy = proxy.Base)
            if (proxy.Set(it, name, value))
                return true;
        return it is RectTransform widget && ProxyOf<Transform>.It?.Store(widget.Transform, name, value) == true;
    }

    /// <summary>Makes a function of the game that scripts can call. Errors in it become errors of the script, which "pcall" catches.</summary>
    public static DynValue Function(string name, Func<Script, CallbackArguments, DynValue> body) => Sealed(DynValue.NewCallback((context, arguments) =>
    {
        try
        {
            // The interpreter also calls "__eq" when one side is nil.
            return name == "__eq" && arguments[0].UserData?.Descriptor != arguments[1].UserData?.Descriptor ? DynValue.False : body(context?.GetScript()!, arguments);
        }
        catch (Exception failure) when (IsOfGame(failure))
        {
            throw Told(failure, name);
        }
    }, name));

    private static bool IsOfGame(Exception failure) => failure is not (InterpreterException or ScriptStopped);

    private static ScriptRuntimeException Told(Exception failure, string member) =>
        new(failure switch
        {
            NullReferenceException => $"'{member}' needs something that is not there",
            IndexOutOfRangeException or ArgumentOutOfRangeException { ParamName: "index" } => $"'{member}' knows no such number or team",
            _ => failure.Message,
        });
}

/// <summary>Used as the type of a <see cref="Proxy{T}"/> that has only static members, and so no object.</summary>
public sealed class NoObject;

/// <summary>The base class of generated proxies.</summary>
public abstract class Proxy<T> : Proxy
{
    protected Proxy(string name, bool isHidden) : base(name, typeof(T), isHidden) => ProxyOf<T>.It = this;

    protected static T Self(CallbackArguments arguments, string member)
    {
        var it = GetValue(arguments[0]);
        Originals.Remember(it);
        return SeenAs<T>(it) is T self ? self : throw NoSelf<T>(member);
    }
}

/// <summary>Holds the proxy of a type, so that it is found without a search.</summary>
[ProcessWide]
internal static class ProxyOf<T>
{
    public static Proxy? It;
}
