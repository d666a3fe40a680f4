namespace Game;

/// <summary>Draws its object when its shader says so, after something else has changed the order.</summary>
[ForAuthors("Looks")]
public sealed class SetSharedMaterialDefaultRenderqueue : Component
{
    protected override void OnEnabled()
    {
        if (Get<Renderer>() is not { IsAlive: true, SharedMaterial: { } material })
            return;
        Originals.Remember(material);
        material.RenderQueue = -1;
        Log.Info("Reset render queue");
    }
}
