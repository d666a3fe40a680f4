using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>
/// Base of everything that can be destroyed while others still hold a reference to it.
/// <c>==</c> asks whether a living object is there; <c>Equals</c> and hashes stay by reference, so that a
/// destroyed object can still be found in a dictionary and removed. <c>?.</c>, <c>??</c> and null patterns
/// do not know about destruction: the house analyser refuses them on these types.
/// </summary>
public abstract class EngineObject
{
    private static int lastId;

    /// <summary>The copy of this object, while it is being copied.</summary>
    internal EngineObject? Twin;

    /// <summary>The object's number: unique within the process, never 0, rising with the order of creation.</summary>
    public int InstanceId { get; private set; } = ++lastId;

    /// <summary>Whether the object still exists: false from the call that destroys it, though its clean-up comes later in the frame.</summary>
    public bool IsAlive { get; private protected set; } = true;

    public static bool operator ==(EngineObject? left, EngineObject? right)
    {
        if (ReferenceEquals(left, right))
            return true;
        if (left is null)
            return !right!.IsAlive;
        return right is null && !left.IsAlive;
    }

    public static bool operator !=(EngineObject? left, EngineObject? right) => !(left == right);

    public static implicit operator bool([NotNullWhen(true)] EngineObject? value) => value is not null && value.IsAlive;

    /// <summary>Makes a destroyed object count as alive again. It gets a new number, so it counts as another object.</summary>
    private protected void LiveAgain() => (InstanceId, IsAlive) = (++lastId, true);

    [ResetsStatics]
    private static void Reset() => lastId = 0;

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => InstanceId;
}
