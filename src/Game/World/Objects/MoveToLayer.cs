namespace Game;

/// <summary>
/// Moves its object to another layer as soon as it is created, for templates that are on the wrong one. Layers decide what stops shots, blocks
/// sight and can be walked on.
/// </summary>
[ForAuthors("Levels")]
public sealed class MoveToLayer : Component
{
    public int layer;

    protected override void OnCreated() => Object.Layer = layer;
}
