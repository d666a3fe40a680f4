/*
 * Keeps the renderer's own copy of a material and moves its main texture, either to a given offset
 * or onwards from the present one.
 */
namespace Game;

/// <summary>Shifts the texture of a material. Without a material this component switches itself off.</summary>
public class UvOffset : Component
{
    public MaterialTarget? targetMaterial;
    [State] public Material? material;

    protected override void OnCreated()
    {
        // The renderer is checked first because Get would report an error without one.
        material = targetMaterial is { targetRenderer: { IsAlive: true } } ? targetMaterial.Get() : null;
        if (material is null)
            Enabled = false;
    }

    /// <summary>
    /// Z and W hold the offset; X and Y are kept.
    /// </summary>
    public void SetOffset(Vector2 offset) =>
        material?.SetTiling("_MainTex", material.GetTiling("_MainTex") with { Z = offset.X, W = offset.Y });

    public void IncrementOffset(Vector2 increment)
    {
        if (material?.GetTiling("_MainTex") is { } tiling)
            SetOffset(new Vector2(tiling.Z, tiling.W) + increment);
    }
}
