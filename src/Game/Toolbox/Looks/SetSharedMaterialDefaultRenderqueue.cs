namespace Game;

/// <summary>
/// Resets the place of its object's material in the order of drawing to the shader's default, in case something has changed it.
/// </summary>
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
