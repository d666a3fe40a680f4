namespace Game;

/// <summary>Keeps its object at the same size when its parent is scaled, for instance a sign on a crate that comes in three sizes.</summary>
[ForAuthors("Followers")]
public sealed class KeepScale : Component
{
    /// <summary>The scale at which the object is kept, as if its parent were not scaled.</summary>
    public Vector3 scaleMultiplier = Vector3.One;

    protected override void OnLateFrame() =>
        Transform.LocalScale = Transform.Parent ? scaleMultiplier / Transform.Parent.LocalScale : scaleMultiplier;
}
