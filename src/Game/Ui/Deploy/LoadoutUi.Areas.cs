namespace Game;

/// <summary>Scripts may put areas of their own in place of the weapons and the map.</summary>
public sealed partial class LoadoutUi
{
    public SceneObject? overrideLoadout, overrideMinimap;

    public void SetLoadoutVisible(bool visible) => (overrideLoadout ? overrideLoadout : loadoutContainer!.Object).SetActive(visible);

    /// <summary>Shows or hides the map with all beside it. It only shrinks to nothing, which keeps its widgets alive.</summary>
    public void SetMinimapVisible(bool visible) => minimapContainer!.Transform.LocalScale = visible ? Vector3.One : Vector3.Zero;

    /// <param name="area">Null brings the usual one back.</param>
    public void SetLoadoutOverride(SceneObject? area)
    {
        SetLoadoutVisible(false);
        overrideLoadout = Fitted(area, loadoutParent!);
        SetLoadoutVisible(true);
    }

    /// <summary>Only the map gives way: the place where he starts and the way into the battle stay beside it.</summary>
    /// <param name="area">Null brings the usual one back.</param>
    public void SetMinimapOverride(SceneObject? area)
    {
        if (overrideMinimap)
            overrideMinimap.SetActive(false);
        overrideMinimap = Fitted(area, minimapParent!);
        mapPlace!.Transform.LocalScale = area ? Vector3.Zero : Vector3.One;
    }

    /// <summary>Where the script's area has been destroyed, the usual one comes back.</summary>
    private void FillLostAreas()
    {
        if (overrideLoadout is { IsAlive: false })
            SetLoadoutOverride(null);
        if (overrideMinimap is { IsAlive: false })
            SetMinimapOverride(null);
    }

    private static SceneObject? Fitted(SceneObject? area, RectTransform parent)
    {
        if (!area)
            return null;
        area.SetActive(true);
        area.Transform.SetParent(parent.Transform, keepPlace: false);
        RectTransform.Of(area).Fill();
        return area;
    }
}
