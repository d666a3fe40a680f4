namespace Game;

/// <summary>Changes to another layer when it comes to life.</summary>
public sealed class MoveToLayer : Component
{
    public int layer;

    protected override void OnCreated() => Object.Layer = layer;
}
