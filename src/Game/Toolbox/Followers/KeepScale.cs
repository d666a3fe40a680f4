namespace Game;

/// <summary>Keeps its object at the same size when its parent is scaled, for instance a sign on a crate that comes in three sizes.</summary>
[ForAuthors("Followers")]
public sealed class KeepScale : Component
{
    /// <summary>The object's size in the world.</summary>
    public Vector3 scaleMultiplier = Vector3.One;

    protected override void OnLateFrame() =>
        Transform.LocalScale = Transform.Parent ? scaleMultiplier / Transform.Parent.LocalScale : scaleMultiplier;
}
