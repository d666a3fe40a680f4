namespace Game;

/// <summary>Keeps its size under a parent that is scaled.</summary>
public sealed class KeepScale : Component
{
    public Vector3 scaleMultiplier = Vector3.One;

    protected override void OnLateFrame() =>
        Transform.LocalScale = Transform.Parent ? scaleMultiplier / Transform.Parent.LocalScale : scaleMultiplier;
}
