namespace Game;

/// <summary>
/// Switches its object off if it begins above the water, so that one template serves for land and water: weeds grow only where the ground
/// lies deep enough.
/// </summary>
[ForAuthors("Levels")]
public sealed class DeactivateUnderwater : Component
{
    /// <summary>Whether the object is switched off if it begins in the water instead.</summary>
    public bool invert;

    protected override void OnStarted() => Object.SetActive(WaterLevel.IsInWater(Transform.Position) != invert);
}
