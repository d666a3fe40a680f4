namespace Game;

/// <summary>Scripts may put areas of their own in place of the weapons and the map.</summary>
public sealed partial class LoadoutUi
{
    public SceneObject? overrideLoadout, overrideMinimap;

    public void SetLoadoutVisible(bool visible) => (overrideLoadout ? overrideLoadout : loadoutContainer!.Object).SetActive(visible);

    /// <summary>Shows or hides the map, which only shrinks to nothing: it keeps its widgets alive.</summary>
    public void SetMinimapVisible(bool visible)
    {
        if (overrideMinimap)
            overrideMinimap.SetActive(visible);
        else
            minimapContainer!.Transform.LocalScale = visible ? Vector3.One : Vector3.Zero;
    }

    public void SetLoadoutOverride(SceneObject area)
    {
        SetLoadoutVisible(false);
        overrideLoadout = Fitted(area, loadoutParent!);
    }

    public void SetMinimapOverride(SceneObject area)
    {
        SetMinimapVisible(false);
        overrideMinimap = Fitted(area, minimapParent!);
    }

    private static SceneObject Fitted(SceneObject area, RectTransform parent)
    {
        area.Transform.SetParent(parent.Transform, keepPlace: false);
        RectTransform.Of(area).Fill();
        return area;
    }
}
