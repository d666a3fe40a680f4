/*
 * Runs a timer from the start and derives the tint of a child renderer's first shared material
 * from its ratio each frame, until the object destroys itself.
 */
namespace Game;

/// <summary>Makes a marker light up, fade and vanish, to show where somebody was spotted.</summary>
[ForAuthors("Weapons")]
public sealed class BinocsAlert : Component
{
    public Color color = Color.White;
    private TimedAction lifetime = new(1.3f);
    private Material? material;

    protected override void OnStarted()
    {
        lifetime.Start();
        material = GetInChildren<Renderer>() is { IsAlive: true } renderer ? renderer.SharedMaterials.FirstOrDefault() : null;
        Originals.Remember(material);
    }

    protected override void OnFrame()
    {
        if (lifetime.TrueDone())
            Object.Destroy();
        // Holds 1 up to a ratio of 0.5, then falls evenly: 0.75 gives 0.5.
        var strength = Math.Clamp(2 - 2 * lifetime.Ratio(), 0, 1);
        // As strength falls to 0, the colour goes to black but alpha goes to 1, not 0.
        material?.SetColor("_TintColor", new Color(strength * color.R, strength * color.G, strength * color.B, 1 + strength * (color.A - 1)));
    }
}
