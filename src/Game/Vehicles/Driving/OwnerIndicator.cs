/*
 * Colours one renderer, picked at the start, when SetOwner is called, as Tank does when a driver
 * enters or leaves.
 */
namespace Game;

/// <summary>A light on a vehicle in the colour of the driver's side.</summary>
[ForAuthors("Vehicles")]
public sealed class OwnerIndicator : Component
{
    private const float SHADE = 0.2f;
    private Renderer? renderer;

    protected override void OnStarted()
    {
        renderer = Get<QualitySwitcher>() is { activeObject: { IsAlive: true } shown } ? shown.Get<Renderer>() : Get<Renderer>();
        SetOwner(-1);
    }

    public void SetOwner(int team)
    {
        if (!renderer)
            return;
        // Team -1 means no owner: the light goes out and its material keeps the last colour.
        renderer.Enabled = team != -1;
        // Mixes in a fifth of black, so a channel of 1 becomes 0.8.
        if (team != -1 && renderer.Material is { } material)
            material.Color = Color.Lerp(ColorScheme.TeamColor(team), Color.Black, SHADE);
    }
}
