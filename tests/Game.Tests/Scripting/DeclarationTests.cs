/*
 * Starts a battle and then goes through the registered types, reading, writing or calling each
 * member whose name does not begin with an underscore. All access goes through three small Lua
 * functions, so it takes the same way as a real script's. Sample and Thing provide an owner or
 * argument for a type, Ask expects a use to be accepted, and Refuse expects it to be turned down.
 * Complaints gather in one list that is checked at the end, after which the battle must still run
 * without new failures.
 */
using System.Collections;
using MoonSharp.Interpreter;

namespace Game.Tests;

/// <summary>Asks every member that scripts see, as clumsy authors would, in the middle of a battle.</summary>
public sealed class DeclarationTests : FreshGame
{
    /// <summary>
    /// One value for each type, shared by all calls. An earlier call may have changed or destroyed
    /// it, which Sample checks for.
    /// </summary>
    private readonly Dictionary<Type, DynValue> samples = [];
    /// <summary>
    /// Gathered rather than asserted at once, so that one run names all members at fault.
    /// </summary>
    private readonly List<string> faults = [];
    private ScriptEngine engine = null!;

    [Fact]
    public void Every_member_answers_nothing_nonsense_and_what_it_asks_for()
    {
        Content.AddGameFolders();
        Startup.Launch();
        Play(0.1f);
        GameManager.StartLevel(new() { sceneName = "Sence_00" }, new() { gameModePrefab = GameManager.GetGameModePrefab(GameModeType.Battalion), playerTeam = 0, actorCount = 12, hasExplicitActorCount = true });
        Play(1);
        // The player's controller is taken for granted here, so the level must already have run
        // for a while.
        FpsActorController.instance!.CloseLoadout();
        Play(4);
        engine = TolvanscriptManager.engine;
        // The call uses a dot and not a colon, so Lua adds no owner by itself; for members of an
        // instance CallOne must pass it.
        engine.IncludeScript("calls", "calls", () => """
            function call(owner, name, ...) return owner[name](...) end
            function read(owner, name) return owner[name] end
            function write(owner, name, value) owner[name] = value end
            """, false);
        // Taken after the start, so that only failures from here on count.
        var before = Log.FailureCount;

        foreach (var type in Registrar.Types)
            foreach (var member in type.Members.Where(member => member.Name[0] != '_'))
            {
                // Static members are asked of the type itself, the others of a sample object.
                var owner = member.IsStatic ? UserData.CreateStatic(type) : Sample(type.Type);
                if (owner.IsNil())
                    faults.Add($"{type.Name}: there is none to ask");
                else if (member.Kind == ProxyMemberKind.Function)
                    CallOne(type, member, owner);
                else
                    ReadAndWrite(member, owner);
            }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // Harm done by a call may show only when the game runs on, so the failures are counted
        // after three more seconds.
        Play(3);
        Assert.Equal(before, Log.FailureCount);
        Assert.NotEmpty(ActorManager.AliveActors());
        // The engine must still answer: Lua counts from 1, so index 1 of a table that holds only 2
        // gives 2.
        Assert.Equal(2, engine.Call(engine.Script.Globals.Get("read"), engine.CreateTable(Proxy.Of(2)), Proxy.Of(1)).Number);
    }

    /// <summary>
    /// Writes back the value just read where there is one, which disturbs the battle least; a
    /// sample steps in for nil. Members that are not Changeable are only read.
    /// </summary>
    private void ReadAndWrite(ProxyMember member, DynValue owner)
    {
        var name = Proxy.Of(member.Name);
        Ask(member, "read", out var value, owner, name);
        if (member.Kind != ProxyMemberKind.Changeable)
            return;
        Ask(member, "write", out _, owner, name, value.IsNil() ? Sample(member.Type) : value);
        // A callback is nonsense for a number, a vector or an object, but bool and DynValue are
        // left out, as they are not expected to refuse it.
        if (member.Type != typeof(bool) && member.Type != typeof(DynValue))
            Refuse(member, "write", owner, name, DynValue.NewCallback((_, _) => DynValue.Nil));
    }

    /// <summary>
    /// Three calls: with an empty table for each parameter, where any outcome will do; with no
    /// arguments, which must be refused in some cases; and with fitting samples, which must be
    /// understood.
    /// </summary>
    private void CallOne(Proxy type, ProxyMember member, DynValue owner)
    {
        // The first owner is what the helper looks the name up in; the second is the argument that
        // a colon would have passed.
        DynValue[] beginning = member.IsStatic ? [owner, Proxy.Of(member.Name)] : [owner, Proxy.Of(member.Name), owner];
        engine.TryCall(engine.Script.Globals.Get("call"), [.. beginning, .. member.Parameters.Select(_ => DynValue.NewTable(engine.Script))], out _);
        // With several forms of one name, another form might rightly accept a call without
        // arguments.
        var isOnly = type.Members.Count(other => other.Name == member.Name && other.IsStatic == member.IsStatic) == 1;
        // Only a required value type rules out a missing argument: a Vector3 cannot be nil, while
        // a string or a float? can, and a bool is left out here as in ReadAndWrite.
        if (isOnly && member.Parameters.Any(wanted => !wanted.IsOptional && wanted.Type.IsValueType && wanted.Type != typeof(bool) && Nullable.GetUnderlyingType(wanted.Type) is null))
            Refuse(member, "call", beginning);
        Ask(member, "call", out _, [.. beginning, .. member.Parameters.Select(wanted => Sample(wanted.Type))]);
    }

    /// <summary>What the battle does not allow just now may fail; the way there may not.</summary>
    private void Ask(ProxyMember member, string how, out DynValue result, params DynValue[] arguments)
    {
        // Remembers the length of the log, so that only lines written by this call are judged.
        var seen = logged.Count;
        // A failed call is a fault only if a new line speaks of the form, argument, colon or
        // field, that is, of how the call was understood. Other refusals pass unless the
        // environment variable ALL is set; then any failure that logged something counts.
        if (!engine.TryCall(engine.Script.Globals.Get(how), arguments, out result) && logged.Skip(seen).ToList() is { Count: > 0 } said
            && (said.Exists(line => line.Contains("no form of") || line.Contains("argument '") || line.Contains("with a colon") || line.Contains("field")) || Environment.GetEnvironmentVariable("ALL") is not null))
            faults.Add($"{arguments[0].UserData?.Descriptor.Name}.{member.Name}: {string.Join(" ", said)}");
    }

    private void Refuse(ProxyMember member, string how, params DynValue[] arguments)
    {
        if (engine.TryCall(engine.Script.Globals.Get(how), arguments, out _))
            faults.Add($"{arguments[0].UserData?.Descriptor.Name}.{member.Name} takes nonsense");
    }

    /// <summary>
    /// Finds or makes a value that a parameter of this type should accept. A nullable type is
    /// treated as the type within, so int? gets 1.
    /// </summary>
    private DynValue Sample(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // A destroyed engine object is replaced, since a member such as one that destroys its
        // owner would spoil all later calls.
        if (samples.TryGetValue(type, out var known) && (known.UserData?.Object is not EngineObject { IsAlive: false }))
            return known;
        // Enums must be tested first: their type code is that of the underlying integer, so they
        // would otherwise end as a plain 1.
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
        // A sequence becomes a table with one sample of its element type, so Vector3[] gets a
        // table with one vector. Text never comes here, because Sample answers for it. Engine
        // objects that can be enumerated count as objects.
        if (type.IsAssignableTo(typeof(IEnumerable)) && !type.IsAssignableTo(typeof(EngineObject)))
            return engine.CreateTable(Sample(type.GetElementType() ?? type.GenericTypeArguments[0]));
        // Needs at least one actor led by the computer in the battle.
        var bot = ActorManager.instance.actors.Find(actor => actor.aiControlled)!;
        // The first fitting arm wins, so special cases stand before the general one for
        // components. The last arm needs a constructor without parameters; a newly published type
        // without one throws here and wants an arm of its own.
        object? found = type switch
        {
            _ when type == typeof(SceneObject) => new SceneObject("example"),
            _ when type == typeof(Transform) => new SceneObject("example").Transform,
            _ when type == typeof(Squad) => new Squad([bot]),
            _ when type == typeof(Order) => OrderProxy.CreateMoveOrder(Vector3.Zero),
            _ when type == typeof(WeaponManager.WeaponEntry) => WeaponManager.instance.allWeapons[0],
            _ when type == typeof(Material) => Content.Load<Material>("materials/plain"),
            _ when type == typeof(Mesh) => new Mesh(),
            _ when type == typeof(Texture) => MinimapCamera.GetTexture(),
            _ when type == typeof(Sprite) => new Sprite(Texture.White),
            _ when type == typeof(AudioClip) => AudioClip.FromSamples("tone", new short[100], 44100),
            _ when type == typeof(AnimatorController) => Content.Load<AnimatorController>("animators/soldier"),
            _ when type == typeof(ActorSkin.MeshSkin) => new ActorSkin.MeshSkin(Shapes.Box, []),
            _ when type == typeof(WWaitForSeconds) || type == typeof(MeanFilter) || type == typeof(MeanFilterVector3) => System.Activator.CreateInstance(type, 1),
            _ when type == typeof(WPathfindingNode) => WPathfindingProxy.FindNearestNode(Vector3.Zero),
            _ when type == typeof(Actor) => bot,
            _ when type.IsAssignableTo(typeof(Component)) => Scenes.FindAll<Component>().Find(type.IsInstanceOfType) ?? Asleep(type),
            _ => System.Activator.CreateInstance(type),
        };
        // Nil when no proxy fits the type; as an owner that is reported as "there is none to ask".
        return Proxy.Nearest(type)?.New(found) ?? DynValue.Nil;
    }

    /// <summary>What this battle lacks is made, but not brought to life.</summary>
    private static Component? Asleep(Type type)
    {
        var owner = new SceneObject("example");
        // Must come before the component is added, or it would be added to an active object and
        // could start its work.
        owner.SetActive(false);
        return type.IsAbstract ? null : owner.Add((Component)System.Activator.CreateInstance(type)!);
    }
}
