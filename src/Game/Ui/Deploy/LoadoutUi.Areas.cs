namespace Game;

/// <summary>Lets scripts replace the choice of weapons and the map with areas of their own.</summary>
public sealed partial class LoadoutUi
{
    public SceneObject? overrideLoadout, overrideMinimap;

    public void SetLoadoutVisible(bool visible) => (overrideLoadout ? overrideLoadout : loadoutContainer!.Object).SetActive(visible);

    /// <summary>Shows or hides the map and everything beside it. Hiding only scales them to nothing, so that their widgets go on working.</summary>
    public void SetMinimapVisible(bool visible) => minimapContainer!.Transform.LocalScale = visible ? Vector3.One : Vector3.Zero;

    /// <summary>Replaces the choice of weapons with an area that a script has made.</summary>
    /// <param name="area">The area to show instead of the weapons; null shows the weapons again.</param>
    public void SetLoadoutOverride(SceneObject? area)
    {
        SetLoadoutVisible(false);
        overrideLoadout = Fitted(area, loadoutParent!);
        SetLoadoutVisible(true);
    }

    /// <summary>Replaces only the map. The choice of spawn point and the button that starts the battle stay beside it.</summary>
    /// <param name="area">The area to show instead of the map; null shows the map again.</param>
    public void SetMinimapOverride(SceneObject? area)
    {
        if (overrideMinimap)
            overrideMinimap.SetActive(false);
        overrideMinimap = Fitted(area, minimapParent!);
        mapPlace!.Transform.LocalScale = area ? Vector3.Zero : Vector3.One;
    }

    /// <summary>Shows the weapons or the map again when the script's area that replaced them has been destroyed.</summary>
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
