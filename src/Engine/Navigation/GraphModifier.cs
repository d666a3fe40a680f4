namespace Engine;

/// <summary>A thing in the level that adds to the graphs, such as a ladder. It is told when they are new, and saved with them.</summary>
public abstract class GraphModifier : Component
{
    /// <summary>Finds the modifier again when saved graphs are loaded. Without one it gets a number from where it stands.</summary>
    public ulong UniqueId { get; set; }

    public virtual void OnPostScan() { }
    public virtual void OnGraphsPostUpdate() { }

    /// <summary>Writes what the modifier must know about the graphs when they are loaded.</summary>
    public virtual void SerializeReferences(NavRecordWriter record) { }
    /// <summary>Reads the same things in the same order.</summary>
    public virtual void DeserializeReferences(NavRecordReader record) { }

    /// <summary>Happens by itself when it wakes; earlier when saved graphs are loaded into a level that still sleeps.</summary>
    public void Register() => NavModifierRegistry.Shared.Add(this);

    protected override void OnEnabled() => Register();
    protected override void OnDisabled() => NavModifierRegistry.Shared.Remove(this);
}
