namespace Engine;

/// <summary>
/// A component that adds something to the navigation graphs, such as a ladder. It is called when the graphs were built, and its data are
/// saved with them.
/// </summary>
public abstract class GraphModifier : Component
{
    /// <summary>
    /// The number that identifies the modifier when saved graphs are loaded. If it is 0, a number is made from the object's position.
    /// </summary>
    public ulong UniqueId { get; set; }

    public virtual void OnPostScan() { }
    public virtual void OnGraphsPostUpdate() { }

    /// <summary>Saves what the modifier needs to know when the graphs are loaded again.</summary>
    public virtual void SerializeReferences(NavRecordWriter record) { }
    /// <summary>Reads what <see cref="SerializeReferences"/> has written, in the same order.</summary>
    public virtual void DeserializeReferences(NavRecordReader record) { }

    /// <summary>
    /// Registers the modifier. This happens automatically when it is enabled; call it yourself when saved graphs are loaded before that.
    /// </summary>
    public void Register() => NavModifierRegistry.Shared.Add(this);

    protected override void OnEnabled() => Register();
    protected override void OnDisabled() => NavModifierRegistry.Shared.Remove(this);
}
