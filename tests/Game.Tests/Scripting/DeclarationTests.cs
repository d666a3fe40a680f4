using System.Collections;
using MoonSharp.Interpreter;

namespace Game.Tests;

/// <summary>Asks every member that scripts see, as clumsy authors would.</summary>
public sealed class DeclarationTests : ScriptedGame
{
    private readonly Dictionary<Type, DynValue> samples = [];

    [Fact]
    public void Every_member_answers_nothing_nonsense_and_what_it_asks_for()
    {
        var call = Run("return function(owner, name, isStatic, ...) if isStatic then return owner[name](...) end return owner[name](owner, ...) end");
        var read = Run("return function(owner, name) return owner[name] end");
        var write = Run("return function(owner, name, value) owner[name] = value end");
        var faults = new List<string>();
        foreach (var type in Registrar.Types)
            foreach (var member in type.Members.Where(member => member.Name[0] != '_'))
            {
                var owner = member.IsStatic ? UserData.CreateStatic(type) : Sample(type.Type);
                var name = Proxy.Of(member.Name);
                if (owner.IsNil())
                    faults.Add($"{type.Name}: no example to ask");
                else if (member.Kind != ProxyMemberKind.Function)
                {
                    var value = Ask(member, read, owner, name);
                    if (member.Kind != ProxyMemberKind.Changeable)
                        continue;
                    Ask(member, write, owner, name, value.IsNil() ? Sample(member.Type) : value);
                    if (member.Type != typeof(bool) && member.Type != typeof(DynValue) && member.Type != typeof(object))
                        Refuse(member, write, owner, name, DynValue.NewCallback((_, _) => DynValue.Nil));
                }
                else
                {
                    var isStatic = Proxy.Of(member.IsStatic);
                    Ask(member, call, [owner, name, isStatic, .. member.Parameters.Select(parameter => Sample(parameter.Type))]);
                    if (member.Parameters.Any(parameter => !parameter.IsOptional && parameter.Type.IsValueType && parameter.Type != typeof(bool) && Nullable.GetUnderlyingType(parameter.Type) is null)
                        && type.Members.Count(other => other.Name == member.Name && other.IsStatic == member.IsStatic) == 1)
                        Refuse(member, call, owner, name, isStatic);
                    engine.TryCall(call, [owner, name, isStatic, .. member.Parameters.Select(_ => DynValue.NewTable(engine.Script))], out _);
                }

                DynValue Ask(ProxyMember member, DynValue function, params DynValue[] arguments)
                {
                    var seen = logged.Count;
                    if (!engine.TryCall(function, arguments, out var result))
                        faults.Add($"{type.Name}.{member.Name}: {string.Join(" ", logged.Skip(seen))}");
                    return result;
                }

                void Refuse(ProxyMember member, DynValue function, params DynValue[] arguments)
                {
                    if (engine.TryCall(function, arguments, out _))
                        faults.Add($"{type.Name}.{member.Name} takes nonsense");
                }
            }
        Assert.True(faults.Count == 0 && Log.FailureCount == 0, string.Join("\n", faults));
        Holds("1 + 1 == 2");
    }

    private DynValue Sample(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (samples.TryGetValue(type, out var known) && !known.IsNil())
            return known;
        return samples[type] = Type.GetTypeCode(type) switch
        {
            _ when type.IsEnum => Proxy.OfAny(engine.Script, Enum.GetValues(type).GetValue(0)),
            TypeCode.Boolean => DynValue.True,
            TypeCode.String => Proxy.Of("1"),
            TypeCode.Object => Thing(type),
            _ => Proxy.Of(1),
        };
    }

    private DynValue Thing(Type type)
    {
        if (type == typeof(DynValue) || type == typeof(object))
            return Proxy.Of(1);
        if (type != typeof(string) && type.IsAssignableTo(typeof(IEnumerable)))
            return engine.CreateTable(Sample(type.GetElementType() ?? type.GenericTypeArguments[0]));
        if (type == typeof(SceneObject))
            return Proxy.OfObject(new SceneObject("example"));
        if (type == typeof(Transform))
            return Proxy.OfObject(new SceneObject("example").Transform);
        if (type.IsAssignableTo(typeof(Component)))
            return type.IsAbstract ? DynValue.Nil : Proxy.OfAny(engine.Script, new SceneObject("example").Add((Component)System.Activator.CreateInstance(type)!));
        return Proxy.OfAny(engine.Script, System.Activator.CreateInstance(type));
    }
}
