namespace Game;

/// <summary>Lets scripts put areas of their own in place of the weapons and the map.</summary>
public sealed partial class LoadoutUi
{
    public SceneObject? overrideLoadout, overrideMinimap;

    public void SetLoadoutVisible(bool visible) => (overrideLoadout ? overrideLoadout : loadoutContainer!.Object).SetActive(visible);

    /// <summary>Shows or hides the map and all beside it. Hiding only shrinks them to nothing, which keeps their widgets alive.</summary>
    public void SetMinimapVisible(bool visible) => minimapContainer!.Transform.LocalScale = visible ? Vector3.One : Vector3.Zero;

    /// <summary>Replaces the choice of weapons by an area that a script has made.</summary>
    /// <param name="area">Stands in place of the weapons; null brings these back.</param>
    public void SetLoadoutOverride(SceneObject? area)
    {
        SetLoadoutVisible(false);
        overrideLoadout = Fitted(area, loadoutParent!);
        SetLoadoutVisible(true);
    }

    /// <summary>Replaces the map alone: the place where the player starts and the button into the battle stay beside it.</summary>
    /// <param name="area">Stands in place of the map; null brings it back.</param>
    public void SetMinimapOverride(SceneObject? area)
    {
        if (overrideMinimap)
            overrideMinimap.SetActive(false);
        overrideMinimap = Fitted(area, minimapParent!);
        mapPlace!.Transform.LocalScale = area ? Vector3.Zero : Vector3.One;
    }

    /// <summary>Brings the weapons or the map back when a script's area in their place has been destroyed.</summary>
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
