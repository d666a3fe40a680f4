namespace Game;

/// <summary>
/// Puts its object on another layer as soon as it is made, if its template has the wrong one. Layers decide what shots, eyes and feet meet.
/// </summary>
public sealed class MoveToLayer : Component
{
    public int layer;

    protected override void OnCreated() => Object.Layer = layer;
}
