namespace Game;

/// <summary>Switches its object off when it begins above the water, so that one template serves both: weeds grow only where the ground lies deep enough.</summary>
[ForAuthors("Levels")]
public sealed class DeactivateUnderwater : Component
{
    /// <summary>The other way round: off when it begins in the water.</summary>
    public bool invert;

    protected override void OnStarted() => Object.SetActive(WaterLevel.IsInWater(Transform.Position) != invert);
}
