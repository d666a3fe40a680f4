namespace Game;

/// <summary>Puts its object on another layer as soon as it comes into being, where the template it is built on has the wrong one: shots, eyes and feet meet some layers and pass through others.</summary>
public sealed class MoveToLayer : Component
{
    public int layer;

    protected override void OnCreated() => Object.Layer = layer;
}
