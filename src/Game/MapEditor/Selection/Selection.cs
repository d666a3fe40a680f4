using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// The things that are selected, in the order in which they were selected. A selection never changes: adding and removing return another
/// one.
/// </summary>
public readonly struct Selection(SelectableObject[]? objects) : IEquatable<Selection>
{
    public static readonly Selection empty;

    private readonly SelectableObject[]? objects = objects is { Length: > 0 } ? objects : null;

    public bool Any => objects is not null;
    public bool Empty => objects is null;
    public int GetLength() => objects?.Length ?? 0;
    public SelectableObject[] GetObjects() => objects ?? [];

    public Selection Add(SelectableObject obj) => AddRange([obj]);

    /// <summary>This selection with more things added. None is in it twice.</summary>
    public Selection AddRange(IEnumerable<SelectableObject>? more)
    {
        if (more?.ToArray() is not { Length: > 0 } added)
            return this;
        return Empty ? new(added) : new([.. GetObjects().Union(added)]);
    }

    public Selection Remove(SelectableObject obj) => Array.IndexOf(GetObjects(), obj) < 0 ? this : new(Array.FindAll(GetObjects(), other => !ReferenceEquals(other, obj)));

    public Selection RemoveDestroyed() => RemoveDestroyed(out _);

    /// <summary>This selection without things that were destroyed or deleted meanwhile.</summary>
    public Selection RemoveDestroyed(out bool changed)
    {
        changed = Array.Exists(GetObjects(), IsGone);
        return changed ? new([.. GetObjects().Where(obj => !IsGone(obj)).Distinct()]) : this;
    }

    /// <summary>Whether any of the selected things refuses this action.</summary>
    public bool IsActionDisabled(MapEditor.Action action) => Array.Exists(GetObjects(), obj => obj.IsActionDisabled(action));

    /// <summary>The middle of all selected things.</summary>
    public Vector3 GetPivot()
    {
        var sum = Vector3.Zero;
        foreach (var obj in GetObjects())
            sum += obj.Transform.Position;
        return Any ? sum / GetLength() : sum;
    }

    public bool Equals(Selection other) => GetObjects().AsSpan().SequenceEqual(other.GetObjects());
    public override bool Equals(object? obj) => obj is Selection other && Equals(other);
    public override int GetHashCode() => objects is null ? 0 : RuntimeHelpers.GetHashCode(objects[0]);
    public static bool operator ==(Selection left, Selection right) => left.Equals(right);
    public static bool operator !=(Selection left, Selection right) => !left.Equals(right);

    private static bool IsGone(SelectableObject obj) => !obj || obj.IsDeleted();
}
