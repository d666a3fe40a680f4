using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

[Flags]
internal enum CallKinds : byte { None = 0, Frame = 1, LateFrame = 2, PhysicsStep = 4, Repeated = 7, Started = 8 }

/// <summary>
/// Sets the order in which components are created and updated. Types with lower numbers come first, those without a number count as 0, and equal
/// ones follow the order of the scene.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int frame = 0) : Attribute
{
    public int Frame { get; } = frame;
    public int LateFrame { get; init; } = frame;
    public int PhysicsStep { get; init; } = frame;
}

/// <summary>
/// What is known about a component type: the methods that it overrides, and its place in the order of updates. Determined once for each type.
/// </summary>
internal sealed class ComponentFacts
{
    [ProcessWide]
    private static readonly ConcurrentDictionary<Type, ComponentFacts> known = new();

    public readonly CallKinds Calls;
    public readonly OrderAttribute Order;
    /// <summary>The generated information about the type; null for types that generated code cannot access.</summary>
    public readonly ComponentKind? Kind;
    private readonly bool isUsedAgain;
    private Action<Component>? renewal;

    private ComponentFacts(Type type)
    {
        Order = type.GetCustomAttribute<OrderAttribute>(inherit: true) ?? new OrderAttribute();
        Kind = ComponentKind.Of(type);
        isUsedAgain = type.IsDefined(typeof(UsedAgainAttribute), inherit: false);
        if (Overrides(type, nameof(Component.OnFrame))) Calls |= CallKinds.Frame;
        if (Overrides(type, nameof(Component.OnLateFrame))) Calls |= CallKinds.LateFrame;
        if (Overrides(type, nameof(Component.OnPhysicsStep))) Calls |= CallKinds.PhysicsStep;
        if (Overrides(type, "OnStarted")) Calls |= CallKinds.Started;
    }

    /// <summary>Gives a pooled component the values of a new one. Null for types without <see cref="UsedAgainAttribute"/>.</summary>
    public Action<Component>? Renew => isUsedAgain ? renewal ??= Renewal.Of(Kind!) : null;

    public static ComponentFacts Of(Type type) => known.GetOrAdd(type, static type => new ComponentFacts(type));

    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, Type.EmptyTypes)!.DeclaringType != typeof(Component);
}
