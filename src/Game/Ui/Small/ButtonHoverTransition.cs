/*
 * Pointer events and override calls all end in a fade of the overlay; hovering is tracked even
 * during an override, so that releasing it returns to the colour that fits the pointer.
 */
namespace Game;

/// <summary>Colours a graphic while the pointer is over the widget.</summary>
public sealed class ButtonHoverTransition : Component, IPointerEnterHandler, IPointerExitHandler
{
    public Graphic? overlayGraphic;
    public Color normalColor = Color.Clear, hoverColor = Color.White;
    public float transitionTime = 0.1f;
    [State] public bool overrideColor, hovering;

    public void OnPointerEnter(PointerEvent pointer)
    {
        hovering = true;
        if (!overrideColor)
            Fade(hoverColor, transitionTime);
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        hovering = false;
        if (!overrideColor)
            Fade(normalColor, transitionTime);
    }

    public void OverrideColor(Color color)
    {
        // Set before the fade, this keeps later pointer events from replacing the colour until
        // ReleaseOverride.
        overrideColor = true;
        Fade(color, transitionTime);
    }

    public void ReleaseOverride()
    {
        overrideColor = false;
        Fade(hovering ? hoverColor : normalColor, transitionTime);
    }

    /// <summary>
    /// So short a fade shows the normal colour practically at once.
    /// </summary>
    protected override void OnEnabled() => Fade(normalColor, 0.01f);

    private void Fade(Color color, float seconds)
    {
        if (overlayGraphic)
            overlayGraphic.CrossFadeColor(color, seconds, ignoreTimeScale: false, useAlpha: true);
    }
}
