namespace Game;

/// <summary>Draws its object in the order that its shader asks for, after something else has changed that order.</summary>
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
