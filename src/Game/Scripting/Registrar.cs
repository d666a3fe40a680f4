using Engine.Generated;
using MoonSharp.Interpreter;

namespace Game;

/// <summary>Decides what scripts see of the game: the types declared in this folder, and some enumerations.</summary>
public static class Registrar
{
    /// <summary>The types of both kinds, made once: all interpreters share them.</summary>
    private static readonly Lazy<Proxy[]> types = new(static () =>
    {
        Proxy[] all = [.. GetProxyTypes(), .. GetAllowedTypes()];
        Proxy.Register(all);
        return all;
    });

    public static IReadOnlyList<Proxy> Types => types.Value;

    /// <summary>Gives scripts a global name for each type.</summary>
    public static void ExposeTypes(Script script)
    {
        foreach (var type in types.Value)
            script.Globals[type.Name] = UserData.CreateStatic(type);
    }

    private static Proxy[] GetProxyTypes() => Proxies.Make();

    private static Proxy[] GetAllowedTypes() =>
    [
        new EnumProxy<KeyCode>("KeyCode"),
    ];
}
