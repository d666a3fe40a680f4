namespace Game;

/// <summary>Leaves its object in the level only if it begins under water.</summary>
public sealed class DeactivateUnderwater : Component
{
    /// <summary>Only if it begins dry.</summary>
    public bool invert;

    protected override void OnStarted() => Object.SetActive(WaterLevel.IsInWater(Transform.Position) != invert);
}
