namespace Game;

/// <summary>Lets the shader of a material decide again when it is drawn.</summary>
public sealed class SetSharedMaterialDefaultRenderqueue : Component
{
    protected override void OnEnabled()
    {
        if (Get<Renderer>() is not { IsAlive: true, SharedMaterial: { } material })
            return;
        material.RenderQueue = -1;
        Log.Info("Reset render queue");
    }
}
